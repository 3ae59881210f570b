/*
 * Binds a row to one mail and keeps its remaining time current. SetData supplies the mail, OnFrame
 * redraws the times when the second changes, and OnDeactivate lets go of the mail. At expiry the
 * popup is told to remove the mail, which rebuilds the visible list; a press on the button passes
 * the mail to MailOpening.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>One row of the mail box. It counts down, and removes its mail from the list when it expires.</summary>
public sealed class DMailBoxListItem : DListBoxItem, IListItemViewData<DMailBoxListItemDescription>
{
    [Wired] private Label _titleText = null!, _descriptionTextMesh = null!, _readButtonText = null!, _remainTimeText = null!;
    [Wired] private DUITextController _titleSys = null!, _descriptionText = null!;
    [Wired] private Button _readButton = null!;
    [Wired] private GameObject _rewardIconNode = null!, _thumbnailNode = null!, _rewardHeartIcon = null!;
    [Wired] private Image _rewardIcon = null!, _thumbnail = null!, _bonusRewardIcon = null!, _seal = null!;
    [Wired] private Label _bonusAmount = null!;
    [Wired] private GameObject _bonusGround = null!;
    /// <summary>
    /// Assigning a new subscription disposes the one before, so at most one download can write to
    /// the thumbnail.
    /// </summary>
    private readonly SerialDisposable _download = new();
    private DMailBoxListItemDescription? _mailDesc;
    /// <summary>
    /// The UTC second the times were last drawn for. OnFrame compares with it, so the labels change
    /// once a second and not on each frame.
    /// </summary>
    private long _shownSecond;

    protected override void OnCreated() => _readButton.OnClickAddListener(OnClickRead);
    protected override void OnDestroyed() => _download.Dispose();

    /// <summary>
    /// Without a mail OnFrame and OnClickRead do nothing, and a download still running can't reach
    /// the row.
    /// </summary>
    public override void OnDeactivate() => (_mailDesc, _download.Disposable) = (null, null);

    public void SetData(DMailBoxListItemDescription description)
    {
        _mailDesc = description;
        ShowPictures(description);
        ShowTexts(description);
        ShowTimes(description);
    }

    protected override void OnFrame()
    {
        if (_mailDesc is not { } mail || DateUtil.GetUtcTimeStamp() == _shownSecond) return;
        // Friend and gift mail are kept in separate lists, so the id has to go to the method of
        // its own list. The removal can give this row another mail, which is why nothing follows
        // it.
        if (DateUtil.IsRemainTimeByDueSeconds(mail.DueSeconds)) ShowTimes(mail);
        else if (mail.IsGift) mail.MailBoxPopup.RemoveGiftMail(mail.MailId);
        else mail.MailBoxPopup.RemoveFriendMail(mail.MailId);
    }

    private void ShowPictures(DMailBoxListItemDescription mail)
    {
        _rewardIconNode.SetActive(mail.IsGift);
        _thumbnailNode.SetActive(!mail.IsGift);
        _download.Disposable = null;   // otherwise the previous sender's picture could appear here
        if (mail.IsGift)
        {
            DUIUtil.SetRewardIcon(_rewardIcon, mail.Reward);
            _seal.Sprite = Resources.Load<Sprite>($"rewards/seal_{SealColor(mail)}");
            return;
        }
        _rewardHeartIcon.SetActive(mail.BringsHeart);
        // Stays visible until the download delivers a picture.
        _thumbnail.Sprite = DSpriteUtil.GetSprite(EDAssetBundle.SpriteAtlasCommonUI, "Icon_User_Profile_001");
        _download.Disposable = DSpriteUtil.DownloadThumnail(mail.ThumbnailUrl, mail.UserKey, 0, 0, 100)
            .Subscribe(picture => _thumbnail.Sprite = picture);
        DUIUtil.SetRewardIcon(_bonusRewardIcon, mail.BonusReward);
        _bonusAmount.Text = $"+{mail.BonusReward.rewardAmount}";
    }

    /// <summary>
    /// The word becomes part of the sprite's path: coins give "rewards/seal_Yellow". A new colour
    /// therefore needs a sprite of that name. A reward without an item descriptor yields null and
    /// shares Blue with ITEM_GACHA.
    /// </summary>
    private static string SealColor(DMailBoxListItemDescription mail) => GameData.ItemDescriptorManager.Get(mail.Reward)?.ItemType switch
    {
        VORNA_ENUM_Item.COIN => "Yellow",
        VORNA_ENUM_Item.RUBY => "Red",
        VORNA_ENUM_Item.HEART or VORNA_ENUM_Item.ACTION_POINT_UNLIMITED or VORNA_ENUM_Item.ACTION_POINT_CHARGING_TIME_DOWN => "Pink",
        VORNA_ENUM_Item.ITEM_GACHA or null => "Blue",
        _ => "Purple",
    };

    // Text from other players goes into labels that don't parse tags.
    private void ShowTexts(DMailBoxListItemDescription mail)
    {
        // A show-off title can be the friend's own message, and the description of friend mail can
        // contain a nickname.
        Show(_titleText, _titleSys, MailTexts.Title(mail), isPlain: mail.MailType == VORNA_ENUM_Mail.HEART_SHOWOFF);
        Show(_descriptionTextMesh, _descriptionText, MailTexts.Description(mail), isPlain: !mail.IsGift);
        _readButtonText.Text = MailTexts.Button(mail);

        static void Show(Label styled, DUITextController plain, string text, bool isPlain)
        {
            // One of the two labels is visible at a time, and only that one gets the text.
            styled.GameObject.SetActive(!isPlain);
            plain.GameObject.SetActive(isPlain);
            (isPlain ? plain : (TextBlock)styled).Text = text;
        }
    }

    private void ShowTimes(DMailBoxListItemDescription mail)
    {
        _shownSecond = DateUtil.GetUtcTimeStamp();
        _remainTimeText.Text = DateUtil.GetRemainTimeByDueSeconds(mail.DueSeconds);
        // Gifts and mail without a bonus have a due time of 0, which hides the bonus.
        bool hasBonus = DateUtil.IsRemainTimeByDueSeconds(mail.BonusRewardExpireDueSeconds);
        _bonusRewardIcon.Transform.Parent!.GameObject.SetActive(hasBonus);
        _bonusGround.SetActive(hasBonus);
    }

    private void OnClickRead()
    {
        if (_mailDesc == null) return;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        new MailOpening(_mailDesc).Ask();
    }
}
