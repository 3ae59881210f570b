using Vorna.Engine;

namespace Vorna;

/// <summary>Stands for one notice below the lobby's banners, and lights up while its banner shows.</summary>
public sealed class DLobbyEventBannerUIDot : Component
{
    [Wired] private GameObject _activeDot = null!;

    public int DisplayOrder { get; private set; }

    public void Initialize(int order) => DisplayOrder = order;
    public void SetActiveDot(bool active) => _activeDot.SetActive(active);
}
