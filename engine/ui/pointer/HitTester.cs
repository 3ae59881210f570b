namespace Vorna.Engine;

/// <summary>Lets the elements on this object and below take touches. Each canvas needs its own.</summary>
public sealed class HitTester : Component, IDrawScope
{
    public bool Enter(DrawList list) => list.State.TakesTouches = true;
}
