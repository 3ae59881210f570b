/*
 * Lets the player pick a message and sends it to the overtaken friend. SetBoaseInfo has to follow
 * the opening, because it sets the notification that the handlers read, fills the dropdown and
 * selects the first entry. The server's answer closes the popup and leads to the reward, if there
 * is one. OnCompleteBoastProcess runs after that reward, or at once without one, but not when the
 * player cancels.
 */
using Vorna.Engine;
using VORNA.Network.Push;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The player chooses one of the server's messages for the friend who has been overtaken.</summary>
public sealed class DRankupBoastPopup : DPopupBase
{
    public static readonly PopupAddress<DRankupBoastPopup> Address = new("RankUp/BoastPopup");

    [Wired] private Button _okBtn = null!, _closeBtn = null!;
    [Wired] private DDropDownUI _dropDownUI = null!;
    [Wired] private Label _selectMessage = null!, _desc = null!;
    private FriendRankOverTakeNotify _noti = null!;
    private int _selectedIndex;

    /// <summary>Called when the popup with the reward closes.</summary>
    public Action? OnCompleteBoastProcess { get; set; }

    protected override void OnAwake()
    {
        _okBtn.OnClickAddListener(OnClickOk);
        _closeBtn.OnClickAddListener(OnClickClose);
    }

    public void SetBoaseInfo(FriendRankOverTakeNotify noti, Action? onCompleteBoastProcess)
    {
        (_noti, OnCompleteBoastProcess) = (noti, onCompleteBoastProcess);
        _desc.Text = noti.showOffRewardList is [var reward, ..]
            ? StringDescriptor.GetString("All_ShowOff_PopUp_PopUpDesc1", DUIUtil.GetRewardName(reward))
            : "";
        var keys = noti.showOffTitleList;
        _dropDownUI.ClearItems();
        // Each entry but the last gets a line: of three, those at 0 and 1.
        for (int i = 0; i < keys.Count; i++) _dropDownUI.AddItem(new DRankupDropDownData(keys[i], isDotsLine: i < keys.Count - 1));
        _dropDownUI.Initialize(OnDropdownSelect);
        // With no messages OK stays off, since OnClickOk takes its key from the list by index.
        _okBtn.Interactable = keys.Count > 0;
        OnDropdownSelect(0);
    }

    public void OnDropdownSelect(int index)
    {
        _selectedIndex = index;
        // An index outside the list gives an empty text instead of an exception, which the first
        // selection needs when there are no messages.
        _selectMessage.Text = _noti.showOffTitleList.ElementAtOrDefault(index) is { } key ? StringDescriptor.GetString(key) : "";
    }

    public void OnClickOk()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Locks the popup while the request runs, so that a second click can't send the message
        // twice. It is unlocked when the request ends, if the popup still exists by then.
        SetInteractable(false);
        NetworkHandler.RequestShowOffRanking(OnResShowOffRanking, _noti.targetRank.userKey, _noti.showOffTitleList[_selectedIndex],
            _selectMessage.Text, onError: null).OnEnded(() => this.Alive()?.SetInteractable(true));
    }

    public void OnClickClose() => CloseWithSoundCancel();

    public void OnResShowOffRanking(DResponse response)
    {
        CloseWithSoundCancel();
        if (response.GetResponseMessage<ShowOffFriendRanking>()!.rewardList is [var reward, ..])
            DRewardPopup.Address.Open(onClose: OnCompleteBoastProcess)?.SetReward(reward, isConfirm: false);
        else
            OnCompleteBoastProcess?.Invoke();
    }
}
