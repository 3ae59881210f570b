using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Banners as a list that settles on whole entries. The lobby itself uses <see cref="DLobbyEventBannerUI"/>.</summary>
public sealed class DLobbyEventBannerListBox : DListBoxUI<DLobbyEventBannerListItem, DLobbyEventBannerListItemDescription>, IEndDrag
{
    private const float Indent = 60, SettleSpeed = 80;

    protected override void OnStarted() => Initialize();
    protected override void OnEnabled() => ContentsTrans.AnchoredPosition = new Vector2(-Indent, 0);

    /// <summary>Does nothing: the list is initialised when it starts.</summary>
    public void InitializeList() { }

    public void RefreshBannerList(IEnumerable<DLobbyEventBannerInfo> bannerInfos)
    {
        foreach (var info in bannerInfos) AddItem(new DLobbyEventBannerListItemDescription(info));
        RefreshList();
    }

    public void OnEndDrag(PointerEvent e)
    {
        StopRoutines();
        MoveToApproach(PrevIndex, SettleSpeed, ScrollRect.StopMovement);
    }
}
