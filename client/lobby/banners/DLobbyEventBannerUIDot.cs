using Vorna.Engine;

namespace Vorna;

/// <summary>A dot below the lobby's banners, lit while its notice's banner is visible.</summary>
public sealed class DLobbyEventBannerUIDot : Component
{
    [Wired] private GameObject _activeDot = null!;

    public int DisplayOrder { get; private set; }

    public void Initialize(int order) => DisplayOrder = order;
    public void SetActiveDot(bool active) => _activeDot.SetActive(active);
}
