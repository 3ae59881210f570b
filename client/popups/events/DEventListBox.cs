/*
 * Builds the rows of the event list from the server's lobby answer. InitList wraps each chosen
 * banner in a description, which also carries the popup so that a row can lock and refresh it
 * later.
 */
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

public sealed class DEventListBox : DListBoxUI<DEventListItem, DEventListItemDescription>
{
    /// <summary>Events by their dates, then one login card, then the orders.</summary>
    public void InitList(EnterEventLobby lobby, DEventPopup eventPopup)
    {
        Initialize();
        // Both sorts happen before the split, and a lookup keeps that order. TakeLast therefore
        // picks the login event that begins last, and a lookup without login events yields
        // nothing.
        var banners = lobby.eventBannerInfoList.OrderBy(banner => banner.beginDate).ThenBy(banner => banner.endDate)
            .ToLookup(banner => banner.eventType == VORNA_ENUM_Event.LOGIN_PRESENCE);
        foreach (var banner in banners[false].Concat(banners[true].TakeLast(1))) AddItem(new(banner, eventPopup));
        AddItem(new(lobby.companyMissionBannerInfo, eventPopup));
        RefreshList();
    }
}

/// <summary>
/// Each constructor sets just one of the two banners and leaves the other null; DEventListItem
/// tells the cards apart by that.
/// </summary>
public sealed class DEventListItemDescription : DListBoxItemDescription
{
    public enum Type { NONE = -1, COMPANY_MISSION, EVENT, COUNT }

    public DEventListItemDescription(EventBannerInfo eventInfo, DEventPopup eventPopup) =>
        (EventType, EventInfo, EventPopup) = (Type.EVENT, eventInfo, eventPopup);

    public DEventListItemDescription(CompanyMissionBannerInfo bannerInfo, DEventPopup eventPopup) =>
        (EventType, CompanyMissionBannerInfo, EventPopup) = (Type.COMPANY_MISSION, bannerInfo, eventPopup);

    public Type EventType { get; }
    public CompanyMissionBannerInfo? CompanyMissionBannerInfo { get; }
    public EventBannerInfo? EventInfo { get; }
    public DEventPopup EventPopup { get; }
}
