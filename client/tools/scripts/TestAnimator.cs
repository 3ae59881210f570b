/*
 * Plays an interface clip on the first button, while the second only logs its click. The animator
 * is built at the start from the wired Animator and the loaded clip.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Plays one clip of the interface through a <see cref="SimpleAnimator"/>.</summary>
public sealed class TestAnimator : Component
{
    /// <summary>
    /// Serves both as the resource's file name and as the name to play.
    /// </summary>
    private const string ClipName = "Exp_popup_rorate";

    [Wired] private Button _testBtn01 = null!, _testBtn02 = null!;
    [Wired] private Animator _animator = null!;

    private SimpleAnimator _simpleAnimator = null!;

    public void TestPlay01()
    {
        Debug.Log("Click TestPlay01");
        _simpleAnimator.Play(ClipName);
    }

    public void TestPlay02() => Debug.Log("Click TestPlay02");

    protected override void OnStarted()
    {
        _testBtn01.OnClickAddListener(TestPlay01);
        _testBtn02.OnClickAddListener(TestPlay02);
        _simpleAnimator = new(_animator, [Resources.Load<Clip>("Animation/UI/" + ClipName)!]);
    }
}
