using Vorna.Engine;

namespace Vorna;

/// <summary>Shows how long frames take.</summary>
public sealed class FrameCanvas : Component, IVornaComponent
{
    public void Init() { }
}
