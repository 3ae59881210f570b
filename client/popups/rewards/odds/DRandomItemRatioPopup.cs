/*
 * Lists the contents of a surprise box from the server's answer. SetupNetworkMessage fills the
 * list and gives it a delegate that reads the switch, so rows that are filled later follow its
 * present state. Rows that already exist are changed by OnSelectaRatioShow when the switch moves.
 * The name of the box isn't taken from the answer; the opener passes it to SetRandomBoxName.
 */
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>What a surprise box can hold. A switch, which keeps its state, shows the odds instead of the names.</summary>
public sealed class DRandomItemRatioPopup : DPopupBase
{
    public static readonly PopupAddress<DRandomItemRatioPopup> Address = new("Reward/RandomItemRatioPopup");

    [Wired] private Label _nameText = null!, _infoText = null!;
    [Wired] private Button _closeButton = null!, _closeButton2 = null!;
    [Wired] private Toggle _toggleDropRate = null!;
    [Wired] private DRandomItemListBox _listBox = null!;

    protected override void OnAwake()
    {
        _closeButton.OnClickAddListener(CloseWithSoundCancel);
        _closeButton2.OnClickAddListener(CloseWithSoundCancel);
        _toggleDropRate.Changed += OnSelectaRatioShow;
    }

    public override void SetupNetworkMessage(DResponse? response)
    {
        // Needs a response that carries a RandomItemRatio; there is no empty view to fall back on.
        var ratio = response!.GetResponseMessage<RandomItemRatio>()!;
        _infoText.Text = StringDescriptor.GetString("All_MailBox_Desc_rewardget", ratio.gachaNum);
        _listBox.InitList(ratio.itemList, () => _toggleDropRate.IsOn);
    }

    public void SetRandomBoxName(string boxNameKey) => _nameText.Text = StringDescriptor.GetString(boxNameKey);

    private void OnSelectaRatioShow(bool selected)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        _listBox.SetShowDropRatio(selected);
    }
}
