/*
 * Shows a single reward, either to ask whether to take it or to report that it has come. SetReward
 * picks the layout by type, and SetRecieveMaxLevelTicket is a second way in that uses the normal
 * layout with other texts. Both have to come after PopupStart, which clears the kept reward and
 * the OK handler. The kept reward lets the info button ask the server for the odds of a box and
 * open them in DRandomItemRatioPopup.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>One reward: as a question before it is taken, or as a notice afterwards.</summary>
public sealed class DRewardPopup : DPopupBase
{
    public static readonly PopupAddress<DRewardPopup> Address = new("Reward/RewardPopup");

    public enum Type { NONE = -1, NORMAL, RECEIVE_HEART_FROM_FRIEND, SKILL_MAX_TICKET, COUNT }

    private const int MaxNameLength = 16;

    [Wired] private Label _title = null!, _rewardDescription = null!, _rewardCount = null!, _rewardName = null!;
    [Wired] private Button _yesButton = null!, _noButton = null!, _infoButton = null!;
    [Wired] private GameObject _normalRewardNode = null!, _bonusRewardNode = null!, _markDeco = null!;
    [Wired] private Image _itemIcon = null!, _originRewardIcon = null!, _bonusRewardIcon = null!;
    [Wired] private DTextLabelController _originRewardCount = null!, _bonusRewardCount = null!, _bonusRewardExpireTime = null!;
    /// <summary>
    /// The reward on show. The info button looks up its item, and a late answer about odds is
    /// compared with it.
    /// </summary>
    private Reward? _reward;

    /// <summary>Runs on OK, before the popup closes. Null at every opening.</summary>
    public Action? onClickYesEvent;

    protected override void OnAwake()
    {
        _yesButton.OnClickAddListener(OnClickYes);
        _noButton.OnClickAddListener(CloseWithSoundCancel);
        _infoButton.OnClickAddListener(OnClickRewardInfo);
    }

    // Cleared here and not at the close: the close callback, or an answer that comes while it closes, may have opened it again by then.
    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        (onClickYesEvent, _reward) = (null, null);
    }

    /// <param name="isConfirm">Shows it as a question that can be declined.</param>
    /// <param name="bonusReward">What comes with a friend's heart until <paramref name="bonusExpireTime"/>, in UTC seconds.</param>
    public void SetReward(Reward reward, bool isConfirm, Type type = Type.NORMAL, Reward? bonusReward = null, long bonusExpireTime = 0,
        string? nickName = null)
    {
        _reward = reward;
        // NONE and COUNT match no case, so with them the texts and pictures stay as they were.
        switch (type)
        {
            case Type.NORMAL: SetNormalReward(reward, isConfirm); break;
            case Type.SKILL_MAX_TICKET: SetReceiveSkillMaxTicket(reward, isConfirm); break;
            case Type.RECEIVE_HEART_FROM_FRIEND:
                SetReceiveHeartRewardFromFriend(reward, bonusReward, bonusExpireTime, nickName ?? "");
                break;
        }
        // A question stays silent, since the player hasn't received anything yet.
        if (!isConfirm) DSoundPlayer.PlaySound("SFX_UI_Popup_RewardGet");
    }

    /// <summary>Shows the tickets given instead of a toy that can't grow any more.</summary>
    public void SetRecieveMaxLevelTicket(CharacterMaxSkillLevelReward maxLevelReward)
    {
        // The reward has to be present here. Unlike SetReward, this way in plays no reward sound.
        _reward = maxLevelReward.reward!;
        // Writes the usual title and description too, so the special texts below have to come
        // after it.
        SetNormalReward(_reward, isConfirm: false);
        // An unknown character leaves the name empty and the popup still opens.
        string name = GameData.CharacterDescriptorManager.Find(maxLevelReward.characterId)?.Name ?? "";
        SetCustomaText(StringDescriptor.GetString("All_MailBox_Desc_LevelMax", name),
            StringDescriptor.GetString("Shop_Gacha_Words_PickUpGacha_02"));
    }

    /// <summary>Replaces the texts that <see cref="SetReward"/> has set. These aren't keys.</summary>
    public void SetCustomaText(string rewardDesc, string title) => (_rewardDescription.Text, _title.Text) = (rewardDesc, title);

    private void SetNormalReward(Reward reward, bool isConfirm)
    {
        ShowSingle(reward, $"X{reward.rewardAmount}");
        _noButton.GameObject.SetActive(isConfirm);
        // The notice reads the name back from the label that ShowSingle has just filled, so
        // ShowSingle has to run first.
        _rewardDescription.Text = isConfirm
            ? StringDescriptor.GetString("All_MailBox_Script_Mail_Receive_Check")
            : StringDescriptor.GetString("All_Common_Desc_Mail_Storage_Form", _rewardName.Text);
        SetRewardInfo(GameData.ItemDescriptorManager.Get(reward));
    }

    /// <summary>
    /// Only the two texts differ from a normal reward; the decline button and the box marks stay as
    /// SetNormalReward has set them.
    /// </summary>
    private void SetReceiveSkillMaxTicket(Reward reward, bool isConfirm)
    {
        SetNormalReward(reward, isConfirm);
        SetCustomaText(StringDescriptor.GetString("Manage_DioramaStepUp_PopUp_StepUpReward"),
            StringDescriptor.GetString("Shop_Gacha_Words_PickUpGacha_02"));
    }

    private void SetReceiveHeartRewardFromFriend(Reward reward, Reward? bonusReward, long bonusExpireTime, string nickName)
    {
        // Without a bonus, or once its time has run out, the heart is shown alone in the single
        // layout.
        if (bonusReward != null && DateUtil.IsRemainTimeByDueSeconds(bonusExpireTime))
            ShowWithBonus(reward, bonusReward, bonusExpireTime);
        else
            ShowSingle(reward, $"X {reward.rewardAmount}");
        // Null counts as no box, which hides the mark and the info button. It also writes the
        // ordinary title, so it has to run before SetCustomaText.
        SetRewardInfo(null);
        // A heart can be declined whatever isConfirm says; for this type SetReward uses that flag
        // only to choose whether the sound plays.
        _noButton.GameObject.SetActive(true);
        SetCustomaText(StringDescriptor.GetString("All_HeartReward_Desc", DStringUtil.FilterUserName(nickName, MaxNameLength)),
            StringDescriptor.GetString("All_HeartReward_Title"));
    }

    /// <summary>
    /// The count comes as finished text because the layouts differ: a normal reward of 5 reads X5,
    /// a heart X 5.
    /// </summary>
    private void ShowSingle(Reward reward, string count)
    {
        _normalRewardNode.SetActive(true);
        _bonusRewardNode.SetActive(false);
        DUIUtil.SetRewardPicture(_itemIcon, reward);
        (_rewardName.Text, _rewardCount.Text) = (DUIUtil.GetRewardName(reward), count);
    }

    private void ShowWithBonus(Reward reward, Reward bonusReward, long bonusExpireTime)
    {
        _normalRewardNode.SetActive(false);
        _bonusRewardNode.SetActive(true);
        DUIUtil.SetRewardPicture(_originRewardIcon, reward);
        DUIUtil.SetRewardPicture(_bonusRewardIcon, bonusReward);
        (_originRewardCount.text, _bonusRewardCount.text) = ($"X {reward.rewardAmount}", $"X {bonusReward.rewardAmount}");
        // The expiry is a moment in UTC, so it is moved to the zone of Clock before it becomes
        // text. In a zone nine hours ahead, 15:00 UTC is shown as midnight of the next day.
        var end = TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(bonusExpireTime), Clock.Zone).DateTime;
        _bonusRewardExpireTime.text = StringDescriptor.GetString("All_HeartReward_Desc_Bonus_Expire_Time", DateUtil.GetTimeForm(end));
    }

    /// <summary>
    /// Only a random box gets the mark, the info button and the title for receiving. Other items,
    /// and null, get the ordinary title.
    /// </summary>
    private void SetRewardInfo(DItemDescriptor? item)
    {
        bool isBox = item?.ItemCategory == VORNA_ENUM_ItemCategory.RANDOMBOX;
        _markDeco.SetActive(isBox);
        _infoButton.GameObject.SetActive(isBox);
        _title.Text = StringDescriptor.GetString(isBox ? "All_MailBox_Button_Mail_Receive" : "All_MailBox_Title_Mail_Massage_Pop_up");
    }

    private void OnClickYes()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        onClickYesEvent?.Invoke();
        Close();
    }

    private void OnClickRewardInfo()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Kept in a local, because the field may hold another reward by the time the answer comes.
        var reward = _reward;
        if (reward == null || GameData.ItemDescriptorManager.Get(reward) is not { } box) return;
        NetworkHandler.RequestRandomItemRatio((int)box.ItemType, box.ItemId, answer =>
        {
            // The odds are dropped if the popup has closed or shows another reward by now;
            // otherwise they would open over something they don't belong to.
            if (IsActive && _reward == reward) DRandomItemRatioPopup.Address.Open(answer, priority: 100)?.SetRandomBoxName(box.ItemName);
        });
    }
}
