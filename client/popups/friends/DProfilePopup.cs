using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Another player and their toy, with the buttons that fit how the two stand to each other.</summary>
public sealed class DProfilePopup : DPopupBase
{
    public static readonly PopupAddress<DProfilePopup> Address = new("Friends/ProfilePopup");

    [Wired] private Button _okBtn = null!, _requestBtn = null!, _deleteBtn = null!, _acceptBtn = null!, _rejectBtn = null!;
    [Wired] private ServedPicture _picture = null!;
    [Wired] private DUITextController _name_long = null!;
    [Wired] private Label _level = null!, _bestScoreText = null!;
    [Wired] private GameObject _quibFriendMark = null!, _infoNode = null!, _noInfoNode = null!;
    [Wired] private Image _equipCharacterImage = null!;
    [Wired] private Label _characterLevelText = null!, _characterName = null!, _storyTitle = null!;
    [Wired] private Label _skillDescription = null!, _scoreBonus = null!;
    private Friend _friendInfo = null!;

    /// <summary>Runs after the server has agreed. Every opening begins without.</summary>
    public Action? onRequest, onAccept, onReject, onDeleteFriend;

    private string FriendName => DRankingUIUtil.ShownName(_friendInfo.nickname);

    protected override void OnAwake()
    {
        _okBtn.OnClickAddListener(CloseWithSoundCancel);
        _requestBtn.OnClickAddListener(() =>
            Send(onRequest, (onAnswer, onError) => NetworkHandler.RequestInviteGameFriend(onAnswer, onError, _friendInfo.userKey)));
        _acceptBtn.OnClickAddListener(() => Send(onAccept, (onAnswer, onError) =>
            NetworkHandler.RequestAcceptInvitedFriend(onAnswer, onError, _friendInfo.userKey, _friendInfo.friendRequestId)));
        _rejectBtn.OnClickAddListener(() => Send(onReject, (onAnswer, onError) =>
            NetworkHandler.RequestRejectInvitedFriend(onAnswer, onError, _friendInfo.userKey, _friendInfo.friendRequestId)));
        _deleteBtn.OnClickAddListener(OnClickDelete);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        onRequest = onAccept = onReject = onDeleteFriend = null;
    }

    public void SetFriendInfo(DFriendsListItemDescription desc, bool isFriend) => SetFriendInfo(desc.FriendInfo, isFriend, isMy: false);

    public void SetFriendInfo(Friend friendInfo, bool isFriend, bool isMy)
    {
        _friendInfo = friendInfo;
        _picture.Show(friendInfo.thumbnail);
        (_name_long.Text, _level.Text, _bestScoreText.Text) = (FriendName, $"Lv.{friendInfo.userLevel}", $"{friendInfo.bestScore:#,0}");
        _quibFriendMark.SetActive(isFriend && friendInfo.isQuibFriend);
        ShowButtons(
            delete: isFriend && !friendInfo.isQuibFriend && !isMy,
            request: !isFriend && !friendInfo.isInvited && !friendInfo.isProposed,
            answers: !isFriend && friendInfo.isInvited);
        ShowCharacter(friendInfo);
    }

    private void ShowButtons(bool delete = false, bool request = false, bool answers = false)
    {
        _deleteBtn.GameObject.SetActive(delete);
        _requestBtn.GameObject.SetActive(request);
        _acceptBtn.GameObject.SetActive(answers);
        _rejectBtn.GameObject.SetActive(answers);
    }

    private void ShowCharacter(Friend friend)
    {
        var toy = GameData.CharacterDescriptorManager.Find(friend.characterId);
        _infoNode.SetActive(toy != null);
        _noInfoNode.SetActive(toy == null);
        if (toy == null) return;
        bool isGrownUp = friend.characterLevel == GameData.CharacterLevelDescriptorManager.MaxLevel();
        _characterLevelText.Text = isGrownUp ? "LV.MAX" : $"LV.{friend.characterLevel}";
        (_characterName.Text, _storyTitle.Text, _scoreBonus.Text) = (toy.Name, toy.Theme, $"{friend.characterBlockScore}");
        _skillDescription.Text = GameData.SkillDescriptorManager.Find(friend.characterSkillId) is { DescKey: not "" } skill
            ? skill.GetDescription(skill.DescKey)
            : "";
        DSpriteUtil.SetBodyThumbnail(_equipCharacterImage, toy, Enum_Direction.Right);
    }

    private void OnClickDelete() => PopupManager.OpenCommonPopup(StringDescriptor.GetString("All_Common_Desc_DeleteFriend", FriendName),
        () => Send(onDeleteFriend, (onAnswer, onError) => NetworkHandler.RequestDeleteFriend(onAnswer, onError, _friendInfo.userKey)),
        type: DCommonPopup.E_TYPE.CONFIRM).ForceActiveSystemFontType();

    /// <summary>Whoever opened it for this player hears of the success, even if it shows somebody else by then.</summary>
    private void Send(Action? onDone, Action<Action<DResponse>, Action<DResponse>> request)
    {
        var (friend, name) = (_friendInfo, FriendName);
        request(OnAnswer, error => DFriendsPopup.OnErrorForFriend(error, name, OnAnswer));

        void OnAnswer(DResponse answer)
        {
            if (this.Alive() != null && _friendInfo == friend) ShowButtons();
            onDone?.Invoke();
        }
    }
}
