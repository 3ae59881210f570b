/*
 * Defines a row of the banner list, the description that carries its info, and the info type
 * itself. SetData does not read the description, and a click on the row only plays a sound.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A banner of the list. It has no data, so its row shows no picture.</summary>
public sealed class DLobbyEventBannerInfo;

public sealed class DLobbyEventBannerListItemDescription(DLobbyEventBannerInfo bannerInfo) : DListBoxItemDescription
{
    public DLobbyEventBannerInfo BannerInfo => bannerInfo;
}

public sealed class DLobbyEventBannerListItem : DListBoxItem, IListItemViewData<DLobbyEventBannerListItemDescription>
{
    [Wired] private ServedPicture _thumbnail = null!;
    [Wired] private Button _button = null!;

    /// <summary>
    /// Added here and not in SetData, so that filling the row again does not stack up listeners.
    /// </summary>
    protected override void OnStarted() => _button.OnClickAddListener(() => DSoundPlayer.PlaySound("SFX_UI_Btn_Wrong"));

    public void SetData(DLobbyEventBannerListItemDescription description) => _thumbnail.Show(null);
    public void OnResEnterWeeklyThemeLobby(DResponse response) => DWeeklyThemePopup.Address.Open(response);
}
