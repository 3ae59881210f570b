using Vorna.Engine;

namespace Vorna;

/// <summary>The page dot of one banner, lit while that banner is visible.</summary>
public sealed class DGachaEventBannerUIDot : Component
{
    [Wired] private GameObject _activeDot = null!;

    public int DisplayOrder { get; private set; }
    public long NoticeID { get; private set; }

    public void Initialize(int order, long noticeID) => (DisplayOrder, NoticeID) = (order, noticeID);
    public void SetActiveDot(bool active) => _activeDot.SetActive(active);
}
