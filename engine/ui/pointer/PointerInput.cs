namespace Vorna.Engine;

/// <summary>
/// Switches the pointer events of a scene: while it is disabled or its object asleep, nobody gets any. Without such a
/// component they are on.
/// </summary>
public sealed class PointerInput : Component
{
    /// <summary>How far a finger must move, in units of the screen, before its press becomes a drag.</summary>
    [Wired] public float DragThreshold { get; set; } = 10;

    /// <summary>The one that counts: an active one if there is any.</summary>
    public static PointerInput? Current
    {
        get
        {
            PointerInput? found = null;
            foreach (var input in All)
                if (found is not { IsActive: true }) found = input;
            return found;
        }
    }

    private static readonly List<PointerInput> All = [];

    protected internal override void OnCreated() => All.Add(this);
    protected internal override void OnDestroyed() => All.Remove(this);
}
