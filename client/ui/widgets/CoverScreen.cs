using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Scales a backdrop of the design height to fill a taller window.</summary>
public sealed class CoverScreen : Component
{
    protected override void OnLateFrame() => Transform.LocalScale = new Vector3(Screen.Height / Screen.DesignHeight);
}
