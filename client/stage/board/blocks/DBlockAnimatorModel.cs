/*
 * Plays named clips as routines on the animator that OnCreated takes from the wired field;
 * PlayAnimation reads the Animator property at each call, so replacing it redirects later clips.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A block view animated by an animator.</summary>
public abstract class DBlockAnimatorModel : DBlockModel
{
    [Wired] private Animator _animLayer = null!;

    public Animator Animator { get; set; } = null!;

    protected override void OnCreated() => Animator = _animLayer;

    public override void PlayAnimation(string stateName, Action? finish = null) => Play(Animator, stateName, finish);

    protected void Play(Animator animator, string stateName, Action? finish) =>
        StartRoutine(DAnimatorUtil.PlayAndWaitForAnim(animator, stateName, finish, resetLocalPosition: true));

    /// <summary>
    /// Orders are ignored, so GetSortingOrder is 0 whatever was set.
    /// </summary>
    public override void SetSortingOrder(int order) { }
    public override int GetSortingOrder() => 0;
}
