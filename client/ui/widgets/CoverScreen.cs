using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Enlarges a backdrop of the usual height until it fills a window that is higher.</summary>
public sealed class CoverScreen : Component
{
    protected override void OnLateFrame() => Transform.LocalScale = new Vector3(Screen.Height / Screen.DesignHeight);
}
