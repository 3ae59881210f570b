/*
 * Lists the player's stones from a server response. SetupNetworkMessage takes the elements out of
 * the response and RefreshElementList puts them into the list box, one description each.
 * RequestAndRefresh asks the server again and feeds the answer through the same path.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The player's magic stones, by colour.</summary>
public sealed class DDioramaElementPopup : DPopupBase
{
    public static readonly PopupAddress<DDioramaElementPopup> Address = new("CharacterManagement/DioramaElementPopup");

    [Wired] private DDioramaElementListBox _elementListBox = null!;
    [Wired] private Button _closeBtn = null!;
    [Wired] private Label _title = null!, _descriptionText = null!, _closeText = null!;

    protected override void OnAwake()
    {
        _closeBtn.OnClickAddListener(CloseWithSoundCancel);
        DUIUtil.BindText(_title, "Manage_DioramaStepUp_PopUp_DioramaElement1");
        DUIUtil.BindText(_descriptionText, "Manage_Characters_Desc_ToystoneGet");
        DUIUtil.BindText(_closeText, "All_Common_Button_Close");
    }

    /// <summary>
    /// A missing response, one without this message and one without a list all end as an empty
    /// list.
    /// </summary>
    public override void SetupNetworkMessage(DResponse? response) =>
        RefreshElementList(response?.GetResponseMessage<EnterDioramaInven>()?.stepUpDioramaElementList ?? []);

    /// <summary>
    /// Items are added in the order of the given list; nothing is sorted here.
    /// </summary>
    public void RefreshElementList(List<StepUpDioramaElement> elements)
    {
        _elementListBox.Initialize();
        foreach (var element in elements) _elementListBox.AddItem(new DDioramaElementListItemDescription(element));
    }

    // Agreed names that nothing uses at present.
    public void RequestAndRefresh() => NetworkHandler.RequestDioramaInven(response => this.Alive()?.SetupNetworkMessage(response), null);
}
