/*
 * Shows a player's profile with buttons to request, answer or end a friendship. SetFriendInfo
 * fills the texts and picture, then chooses the buttons through ShowButtons and the toy through
 * ShowCharacter. The request, accept, reject and delete actions all end in Send, which hides the
 * buttons on success and runs the opener's callback. PopupStart clears the callbacks, so an opener
 * has to set them after it.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>Another player and their toy, with the buttons that fit their relation to the player.</summary>
public sealed class DProfilePopup : DPopupBase
{
    public static readonly PopupAddress<DProfilePopup> Address = new("Friends/ProfilePopup");

    [Wired] private Button _okBtn = null!, _requestBtn = null!, _deleteBtn = null!, _acceptBtn = null!, _rejectBtn = null!;
    [Wired] private ServedPicture _picture = null!;

    /// <summary>The short slot leaves room for the mark of a waiting request.</summary>
    [Wired] private DUITextController _name_long = null!, _name_short = null!;
    [Wired] private Label _level = null!, _bestScoreText = null!;
    [Wired] private GameObject _quibFriendMark = null!, _infoNode = null!, _noInfoNode = null!;
    [Wired] private Image _equipCharacterImage = null!;
    [Wired] private Label _characterLevelText = null!, _characterName = null!, _storyTitle = null!;
    [Wired] private Label _skillDescription = null!, _scoreBonus = null!;
    private Friend _friendInfo = null!;

    /// <summary>Set by the opener, and run after the request has succeeded. Each opening resets them to null.</summary>
    public Action? onRequest, onAccept, onReject, onDeleteFriend;

    private string FriendName => DRankingUIUtil.ShownName(_friendInfo.nickname);

    protected override void OnAwake()
    {
        _okBtn.OnClickAddListener(CloseWithSoundCancel);
        _requestBtn.OnClickAddListener(OnClickRequest);
        _acceptBtn.OnClickAddListener(OnClickAccept);
        _rejectBtn.OnClickAddListener(OnClickReject);
        _deleteBtn.OnClickAddListener(OnClickDelete);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        onRequest = onAccept = onReject = onDeleteFriend = null;
    }

    public void SetFriendInfo(DFriendsListItemDescription desc, bool isFriend) => SetFriendInfo(desc.FriendInfo, isFriend, isMy: false);

    /// <summary>
    /// The isMy flag takes away only the delete button; the others depend on isFriend and the flags
    /// in friendInfo.
    /// </summary>
    public void SetFriendInfo(Friend friendInfo, bool isFriend, bool isMy)
    {
        _friendInfo = friendInfo;
        _picture.Show(friendInfo.thumbnail);
        // Both slots get the name, because ShowButtons decides which one is visible and may switch
        // them again after an answer.
        _name_long.Text = _name_short.Text = FriendName;
        (_level.Text, _bestScoreText.Text) = ($"Lv.{friendInfo.userLevel}", $"{friendInfo.bestScore:#,0}");
        _quibFriendMark.SetActive(isFriend && friendInfo.isQuibFriend);
        // At most one group shows. For somebody who isn't a friend, isInvited brings the answer
        // buttons, isProposed alone brings none, and neither flag brings the request button. A
        // friend can only get the delete button, and not if isQuibFriend is set.
        ShowButtons(
            delete: isFriend && !friendInfo.isQuibFriend && !isMy,
            request: !isFriend && !friendInfo.isInvited && !friendInfo.isProposed,
            answers: !isFriend && friendInfo.isInvited);
        ShowCharacter(friendInfo);
    }

    /// <summary>
    /// The defaults let a call without arguments hide all four buttons and return to the long name,
    /// as Send does after a success.
    /// </summary>
    private void ShowButtons(bool delete = false, bool request = false, bool answers = false)
    {
        _deleteBtn.GameObject.SetActive(delete);
        _requestBtn.GameObject.SetActive(request);
        _acceptBtn.GameObject.SetActive(answers);
        _rejectBtn.GameObject.SetActive(answers);
        _name_short.GameObject.SetActive(answers);
        _name_long.GameObject.SetActive(!answers);
    }

    private void ShowCharacter(Friend friend)
    {
        var toy = GameData.CharacterDescriptorManager.Find(friend.characterId);
        _infoNode.SetActive(toy != null);
        _noInfoNode.SetActive(toy == null);
        // Without a descriptor for the character, the toy's texts and image keep their earlier
        // values, and the no-info node is shown instead.
        if (toy == null) return;
        bool isMaxLevel = friend.characterLevel == GameData.CharacterLevelDescriptorManager.MaxLevel();
        _characterLevelText.Text = isMaxLevel ? "LV.MAX" : $"LV.{friend.characterLevel}";
        (_characterName.Text, _storyTitle.Text, _scoreBonus.Text) = (toy.Name, toy.Theme, $"{friend.characterBlockScore}");
        // The pattern needs both a skill and a description key that isn't empty. Otherwise the
        // text is cleared, so that the skill of the player shown before doesn't remain.
        _skillDescription.Text = GameData.SkillDescriptorManager.Find(friend.characterSkillId) is { DescKey: not "" } skill
            ? skill.GetDescription(skill.DescKey)
            : "";
        DSpriteUtil.SetBodyThumbnail(_equipCharacterImage, toy, Enum_Direction.Right);
    }

    private void OnClickRequest() =>
        Send(onRequest, (onAnswer, onError) => NetworkHandler.RequestInviteGameFriend(onAnswer, onError, _friendInfo.userKey));

    private void OnClickAccept() => Send(onAccept, (onAnswer, onError) =>
        NetworkHandler.RequestAcceptInvitedFriend(onAnswer, onError, _friendInfo.userKey, _friendInfo.friendRequestId));

    private void OnClickReject() => Send(onReject, (onAnswer, onError) =>
        NetworkHandler.RequestRejectInvitedFriend(onAnswer, onError, _friendInfo.userKey, _friendInfo.friendRequestId));

    /// <summary>
    /// Unlike the other three requests, deleting asks for confirmation first and is sent only from
    /// the confirmation's action.
    /// </summary>
    private void OnClickDelete()
    {
        string question = StringDescriptor.GetString("All_Common_Desc_DeleteFriend", FriendName);
        PopupManager.OpenCommonPopup(question, Delete, type: DCommonPopup.E_TYPE.CONFIRM).ForceActiveSystemFontType();
    }

    private void Delete() =>
        Send(onDeleteFriend, (onAnswer, onError) => NetworkHandler.RequestDeleteFriend(onAnswer, onError, _friendInfo.userKey));

    /// <summary>The opener's action runs on success even if the popup shows another player by then.</summary>
    private void Send(Action? onDone, Action<Action<DResponse>, Action<DResponse>> request)
    {
        // Captured before sending, as SetFriendInfo may run again before the answer. The
        // comparison in OnAnswer then leaves the new player's buttons alone, and an error still
        // names the player it concerns.
        var (friend, name) = (_friendInfo, FriendName);
        request(OnAnswer, error => DFriendsPopup.OnErrorForFriend(error, name));

        void OnAnswer(DResponse answer)
        {
            if (this.Alive() != null && _friendInfo == friend) ShowButtons();
            // Runs even if this popup is gone, so the opener can still update its own row.
            onDone?.Invoke();
        }
    }
}
