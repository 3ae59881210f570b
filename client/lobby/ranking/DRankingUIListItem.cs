using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>
/// A row of the lobby's ranking, with the button that gives a heart. Rows are recycled, so confirmations and answers are given the
/// description that they are about.
/// </summary>
public sealed class DRankingUIListItem : RankRow, IListItemViewData<DRankingUIListItemDescription>
{
    public enum ENUM_HEART_BUTTON_STATE { NONE = -1, CAN_SEND, SENDED, SELF }

    private const string FlightClip = "heart_flight";

    [Wired] private Image _myRankBg = null!, _reqHeartImage = null!;
    [Wired] private Button _reqHeartButton = null!, _pictureButton = null!;
    [Wired] private ClipPlayer _heartFlight = null!;
    private ENUM_HEART_BUTTON_STATE _heartBtnState = ENUM_HEART_BUTTON_STATE.NONE;
    private DRankingUIListItemDescription _desc = null!;

    protected override void OnCreated()
    {
        _reqHeartButton.OnClickAddListener(OnClickReqHeart);
        _pictureButton.OnClickAddListener(OnClickPicture);
    }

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
        _heartBtnState = IsOwn(rankInfo.userKey) ? ENUM_HEART_BUTTON_STATE.SELF
            : rankInfo.canSendToHeart ? ENUM_HEART_BUTTON_STATE.CAN_SEND
            : ENUM_HEART_BUTTON_STATE.SENDED;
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
        var desc = _desc;
        var question = PopupManager.OpenCommonTitlePopup(StringDescriptor.GetString("Lobby_Ranking_PopUp_HeartPresent_Title"),
            StringDescriptor.GetString("Lobby_Ranking_Desc_HeartPresent", DRankingUIUtil.ShownName(desc.RankInfo.nickname)),
            () => OnReqSendHeartToFriend(desc), type: DCommonTitlePopup.E_TYPE.ICON_CONFIRM);
        question.SetStateSysFontUI(true, false, false, false);
        question.Icon(GameData.ItemDescriptorManager.Get(VORNA_ENUM_Item.HEART)!.ItemIcon);
    }

    public static void OnReqSendHeartToFriend(DRankingUIListItemDescription desc) => NetworkHandler.RequestSendHeartToFriend(
        _ => OnResSendHeartToFriend(desc), [desc.RankInfo.userKey], error => OnErrorSendHeartToFriend(error, desc));

    public static void OnResSendHeartToFriend(DRankingUIListItemDescription desc)
    {
        desc.RankInfo.canSendToHeart = false;
        if (desc.ListBox.Alive()?.ItemCompDic.Values.FirstOrDefault(row => row._desc == desc) is not { } shown)
            return;
        shown.InitializeReqHeartButton(desc.RankInfo);
        shown._heartFlight.Play(FlightClip);
        DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
    }

    public static void OnErrorSendHeartToFriend(DResponse response, DRankingUIListItemDescription desc)
    {
        if (response.ErrorCode != (int)VORNA_ENUM_ErrCode.ERR_CANNOT_GIVEHEART)
        {
            PopupManager.OpenErrorPopup(response, _ => OnResSendHeartToFriend(desc), again => OnErrorSendHeartToFriend(again, desc));
            return;
        }
        int hours = GameData.GlobalDescriptorManager.HeartPresentWaitingTime;
        PopupManager.OpenCommonPopup(StringDescriptor.GetString("All_HeartReward_Error_NoGiftHeart_01") + "\n"
            + StringDescriptor.GetString("All_HeartReward_Error_NoGiftHeart_02", hours));
    }

    public void OnClickPicture()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        var desc = _desc;
        if (DApplicationVorna.At<DFriendRankingControlSystem>().GetFriendProfile(desc.RankInfo.userKey) is { } known)
            OpenProfilePopup(known, desc);
        else
            NetworkHandler.RequestFriendProfile(answer => OnResFriendProfile(answer, desc), desc.RankInfo.userKey);
    }

    public static void OnResFriendProfile(DResponse response, DRankingUIListItemDescription desc) =>
        OpenProfilePopup(response.GetResponseMessage<FriendProfile>()!.friend, desc);

    public static void OpenProfilePopup(Friend friend, DRankingUIListItemDescription desc)
    {
        if (desc.ListBox.Alive() is not { IsActive: true } || DProfilePopup.Address.Open() is not { } profile)
            return;
        profile.SetFriendInfo(friend, isFriend: true, IsOwn(friend.userKey));
        profile.onDeleteFriend = () => desc.ListBox.Alive()?.RemoveFriend(desc);
    }
}
