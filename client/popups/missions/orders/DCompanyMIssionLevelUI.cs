using Vorna.Engine;

namespace Vorna;

/// <summary>How hard an order is, in stars.</summary>
public sealed class DCompanyMIssionLevelUI : Component
{
    [Wired] private List<Image> _star = [];

    public void SetLevel(int level)
    {
        foreach (var (i, star) in _star.Index()) star.GameObject.SetActive(i < level);
    }
}
