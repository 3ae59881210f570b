namespace Vorna.Engine;

/// <summary>Fades everything on this object and below, sprites and effects too, and can keep it from reacting.</summary>
public sealed class CanvasGroup : Component, IDrawScope, IFading
{
    [Wired] public float Alpha { get; set; } = 1;

    /// <summary>When false, nothing here reacts to touches, but it still blocks what lies under it.</summary>
    [Wired] public bool Interactable { get; set; } = true;

    /// <summary>When false, touches pass through to what lies under it.</summary>
    [Wired] public bool BlocksTouches { get; set; } = true;

    public bool Enter(DrawList list)
    {
        list.State.Alpha *= Alpha;
        list.State.Reacts &= Interactable;
        list.State.TakesTouches &= BlocksTouches;
        return Alpha > 0 || BlocksTouches;   // skip it if it is invisible and takes no touches
    }
}
