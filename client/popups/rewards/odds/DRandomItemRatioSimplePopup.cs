/*
 * Puts the contents from the server's answer into the same kind of list as DRandomItemRatioPopup,
 * but passes no delegate for the odds, so the rows show names only.
 */
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>What a surprise box can hold, without the odds. The caller gives the title and the description.</summary>
public sealed class DRandomItemRatioSimplePopup : DPopupBase
{
    public static readonly PopupAddress<DRandomItemRatioSimplePopup> Address = new("Reward/RandomItemRatioSimplePopup");

    [Wired] private Label _titleText = null!, _descriptionText = null!;
    [Wired] private Button _closeButton = null!;
    [Wired] private DRandomItemListBox _listBox = null!;

    protected override void OnAwake() => _closeButton.OnClickAddListener(CloseWithSoundCancel);

    public override void SetupNetworkMessage(DResponse? response) =>
        _listBox.InitList(response!.GetResponseMessage<RandomItemRatio>()!.itemList, null);

    /// <summary>
    /// Both are finished texts and are shown as given, unlike the key that
    /// DRandomItemRatioPopup.SetRandomBoxName looks up.
    /// </summary>
    public void SetRandomItemRatioSimplePopupInfo(string title, string desc) => (_titleText.Text, _descriptionText.Text) = (title, desc);
}
