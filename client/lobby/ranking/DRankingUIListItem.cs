/*
 * Shows one friend's rank and handles its two buttons, heart and picture. SetData binds the row to
 * a description and derives the heart button's state from it. A heart goes from the click through
 * a question to the request, and the answer updates the friend's RankInfo before any visible row.
 * The player's own row is recognised through DRankingUI.FriendMyRanking, which must therefore be
 * set before the rows are filled.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>
/// A row of the lobby's ranking, with the button that gives a heart. Rows are recycled, so answers look for the friend that they are
/// about.
/// </summary>
public sealed class DRankingUIListItem : RankRow, IListItemViewData<DRankingUIListItemDescription>
{
    /// <summary>
    /// The values from 0 upwards are indexes into HeartBtnImages, so their order must match that
    /// list. NONE only stands until the first SetData and must not reach the lookup.
    /// </summary>
    public enum ENUM_HEART_BUTTON_STATE { NONE = -1, CAN_SEND, SENDED, SELF }

    private const string FlightClip = "heart_flight";

    [Wired] private Image _myRankBg = null!, _reqHeartImage = null!;
    [Wired] private Button _reqHeartButton = null!, _pictureButton = null!;
    [Wired] private ClipPlayer _heartFlight = null!;
    private ENUM_HEART_BUTTON_STATE _heartBtnState = ENUM_HEART_BUTTON_STATE.NONE;
    private DRankingUIListItemDescription _desc = null!;

    /// <summary>Whom the open question is about.</summary>
    private RankInfo? _receiver;

    protected override void OnCreated()
    {
        _reqHeartButton.OnClickAddListener(OnClickReqHeart);
        _pictureButton.OnClickAddListener(OnClickPicture);
    }

    /// <summary>
    /// The row may return for another friend, who must not inherit a half-finished flight.
    /// </summary>
    public override void OnDeactivate() => DUIUtil.ResetAnimation(_heartFlight, FlightClip);

    public void SetData(DRankingUIListItemDescription desc)
    {
        _desc = desc;
        var row = desc.RankInfo;
        Show(row.rank, row.score, row.nickname, row.thumbnailUrl, row.characterId);
        InitializeReqHeartButton(row);
        _myRankBg.GameObject.SetActive(IsOwn(row.userKey));
    }

    public void InitializeReqHeartButton(RankInfo rankInfo)
    {
        // Own row is tested first, so it becomes SELF whatever canSendToHeart says.
        _heartBtnState = IsOwn(rankInfo.userKey) ? ENUM_HEART_BUTTON_STATE.SELF
            : rankInfo.canSendToHeart ? ENUM_HEART_BUTTON_STATE.CAN_SEND
            : ENUM_HEART_BUTTON_STATE.SENDED;
        // SELF stays clickable, because there the button opens the player's own profile.
        _reqHeartButton.Interactable = _heartBtnState != ENUM_HEART_BUTTON_STATE.SENDED;
        _reqHeartImage.Sprite = DRankingUIUtil.HeartBtnImages[(int)_heartBtnState];
    }

    private static bool IsOwn(string userKey) => userKey == DRankingUI.FriendMyRanking?.userKey;

    public void OnClickReqHeart()
    {
        if (_heartBtnState == ENUM_HEART_BUTTON_STATE.SENDED) return;
        if (_heartBtnState == ENUM_HEART_BUTTON_STATE.SELF)
        {
            OnClickPicture();
            return;
        }
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Remembered now, since the list may give this row to another friend while the question is
        // open, and _desc would then name the wrong one.
        _receiver = _desc.RankInfo;
        var question = PopupManager.OpenCommonTitlePopup(StringDescriptor.GetString("Lobby_Ranking_PopUp_HeartPresent_Title"),
            StringDescriptor.GetString("Lobby_Ranking_Desc_HeartPresent", DRankingUIUtil.ShownName(_receiver.nickname)),
            OnReqSendHeartToFriend, type: DCommonTitlePopup.E_TYPE.ICON_CONFIRM);
        question.SetStateSysFontUI(true, false, false, false);
        question.Icon(GameData.ItemDescriptorManager.Get(VORNA_ENUM_Item.HEART)!.ItemIcon);
    }

    public void OnReqSendHeartToFriend() =>
        NetworkHandler.RequestSendHeartToFriend(OnResSendHeartToFriend, [_receiver!.userKey], OnErrorSendHeartToFriend);

    public void OnResSendHeartToFriend(DResponse response)
    {
        // Taken from the request, because _receiver may have changed since it was sent. The
        // request carries exactly one key, so the first is the right one.
        string userKey = response.GetRequestMessage<VORNA_REQ_SendHeartToFriends>()!.userKeyList[0];
        if (_desc.ListBox.Alive()?.FindFriend(userKey) is not { } receiver) return;
        // The data changes first. If no row shows the friend now, the button is still right when
        // one does later.
        receiver.RankInfo.canSendToHeart = false;
        // The friend may by now be shown by a different row than the one that was clicked, or by
        // none.
        if (_desc.ListBox.ItemCompDic.Values.FirstOrDefault(row => row._desc == receiver) is not { } shown)
            return;
        shown.InitializeReqHeartButton(receiver.RankInfo);
        shown._heartFlight.Play(FlightClip);
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
    }

    public void OnErrorSendHeartToFriend(DResponse response)
    {
        // Only the refusal to give a heart yet has its own text, with the waiting time in hours.
        // Other errors use the common popup.
        if (response.ErrorCode != (int)VORNA_ENUM_ErrCode.ERR_CANNOT_GIVEHEART)
        {
            PopupManager.OpenErrorPopup(response);
            return;
        }
        int hours = GameData.GlobalDescriptorManager.HeartPresentWaitingTime;
        PopupManager.OpenCommonPopup(StringDescriptor.GetString("All_HeartReward_Error_NoGiftHeart_01") + "\n"
            + StringDescriptor.GetString("All_HeartReward_Error_NoGiftHeart_02", hours));
    }

    public void OnClickPicture()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        string userKey = _desc.RankInfo.userKey;
        // A profile that the control system already holds needs no request. The panel clears these
        // profiles when it closes.
        if (DApplicationVorna.At<DFriendRankingControlSystem>().GetFriendProfile(userKey) is { } known) OpenProfilePopup(known);
        else NetworkHandler.RequestFriendProfile(OnResFriendProfile, userKey);
    }

    public void OnResFriendProfile(DResponse response) => OpenProfilePopup(response.GetResponseMessage<FriendProfile>()!.friend);

    public void OpenProfilePopup(Friend friend)
    {
        var list = _desc.ListBox;
        // The answer can arrive after the panel has closed, so the list is checked before the
        // popup is opened.
        if (list.Alive() is not { IsActive: true } || DProfilePopup.Address.Open() is not { } profile)
            return;
        profile.SetFriendInfo(friend, isFriend: true, IsOwn(friend.userKey));
        // The list is checked again on deletion, as it may be gone by then.
        profile.onDeleteFriend = () => list.Alive()?.RemoveFriend(friend.userKey);
    }
}
