using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Keeps its element upright while its parent rotates.</summary>
public sealed class DStayHorizontalityUI : Component
{
    [Wired] private bool _isActive;

    public void SetActive(bool isActive) => _isActive = isActive;

    protected override void OnFrame()
    {
        if (_isActive) Transform.Rotation = Quaternion.Identity;
    }
}
