using System.Numerics;
using Vorna.Engine;

namespace Vorna;

public static class DAnimatorUtil
{
    /// <summary>Plays a state and waits until it has played once. Ends immediately for an unknown state.</summary>
    public static IEnumerator<Wait> PlayAndWaitForAnim(Animator anim, string stateName, Action? finish = null,
        bool resetLocalPosition = false)
    {
        anim.Play(stateName);
        yield return Wait.Frame;
        while (anim.Alive() != null && anim.IsIn(stateName) && anim.NormalizedTime < 1) yield return Wait.Frame;
        finish?.Invoke();
        if (resetLocalPosition && anim.Alive() != null) anim.Transform.LocalPosition = Vector3.Zero;
    }

    // Agreed names that nothing uses at present.
    /// <summary>An animator has a single layer.</summary>
    public static IEnumerator<Wait> PlayAndWaitForAnim(Animator anim, string stateName, int layer, Action? finish = null,
        bool resetLocalPosition = false) => PlayAndWaitForAnim(anim, stateName, finish, resetLocalPosition);

    /// <summary>
    /// Redirects all events of a clip to this method, on this animator only. The method gets the argument that suits it.
    /// </summary>
    public static void SetEvents(Animator anim, string clipName, object? obj, string funtionName, string stringParameter = "",
        float floatParameter = 0, int intParameter = 0)
    {
        var clip = anim.Controller!.Clips.Single(clip => clip.Name == clipName);
        var changed = new Clip(clip.Name, clip.Length, clip.Loops, clip.Tracks,
            clip.Events.Select(old => new ClipEvent(old.Time, funtionName, stringParameter, floatParameter, intParameter, obj)));
        anim.Controller = anim.Controller.With(old => old == clip ? changed : null);
    }
}
