using Vorna.Engine;

namespace Vorna;

/// <summary>Takes the back key.</summary>
public sealed class DAndroidBackKeyControlSystem : Component, IVornaComponent
{
    public void Init() { }

    /// <summary>The stage that the key pauses.</summary>
    public void SetIngameController(DInGameController? controller) { }
}
