namespace Vorna.Engine;

/// <summary>Disabling it or its object turns off all pointer events. Without such a component they are on.</summary>
public sealed class PointerInput : Component
{
    /// <summary>How far a finger must move, in units of the screen, before its press becomes a drag.</summary>
    [Wired] public float DragThreshold { get; set; } = 10;

    /// <summary>The instance in effect, preferring an active one.</summary>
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
