/*
 * Wraps a plain enumerator as a routine and starts it at once; a null enumerator gives null.
 */
using System.Collections;

namespace M;

/// <summary>A routine that runs a given enumerator.</summary>
public sealed class MCoroutiner : MCoroutine
{
    public static MCoroutine? StartCoroutine(IEnumerator? enumerator, Action<IMCoroutine>? done = null, bool isRegist = true)
    {
        if (!MAssert.AssertNotNull(enumerator, "enumerator is null")) return null;
        var routine = new MCoroutiner { Steps = enumerator, DoneHandler = done };
        // Steps is null once done, so starting again would only stop.
        routine.Start(isRegist);
        return routine;
    }
}
