/*
 * Announces a new level with its score bonus, the raised heart maximum and the first reward.
 * PopupStart hides the close button and the title, and StartPopup brings them in after a delay,
 * while SetUserLevelUpData fills in the texts apart from that timing. StartPopup then asks App for
 * a waiting gift notification. With one, the gift popup opens after a further delay and the store
 * review check waits until it closes; without one, the check runs at once.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows that the player has reached the next level, and its rewards.</summary>
public sealed class DLevelUpPopup : DPopupBase
{
    public static readonly PopupAddress<DLevelUpPopup> Address = new("LevelUpPopup");

    private const string EffectName = "Effect_UI_Levelup_User";
    private const float RewardDelay = 1;

    /// <summary>
    /// The close button is away for this delay. With gifts waiting it stays away for RewardDelay as
    /// well, so 0.6 and 1 make 1.6 in all.
    /// </summary>
    [Wired] private float _titleAniDelay = 0.6f;
    [Wired] private Button _closeBtn = null!;
    [Wired] private Image _levelUpIamge = null!, _rewardIcon = null!, _heartMaxIcon = null!;
    [Wired] private ClipPlayer _titleAni = null!;
    [Wired]
    private DTextLabelController _title = null!, _level = null!, _subTitle = null!, _scoreBonusDesc = null!,
        _scoreBonus = null!, _rewardCount = null!, _heartMax = null!, _closeText = null!;
    /// <summary>
    /// Set up once in OnAwake, then given a new order at each PopupStart, because the order can
    /// differ between openings.
    /// </summary>
    private DSortingOrderComponent? _levelupEffectSortingOrder, _levelUpImageSortingOrder;

    protected override void OnAwake()
    {
        _closeBtn.OnClickAddListener(OnClickClose);
        _closeText.text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
        _title.text = StringDescriptor.GetString("All_LevelUp_Title");
        _subTitle.text = StringDescriptor.GetString("All_LevelUp_Title_LevelUpBonus");
        _scoreBonusDesc.text = StringDescriptor.GetString("All_LevelUp_Title_ScoreBonus");
        _levelupEffectSortingOrder = DSortingOrderComponent.Load(EffectName, _levelUpIamge.Transform, EDAssetBundle.UICommonEffect);
        _levelUpImageSortingOrder = DSortingOrderComponent.AddSortingOrder(_levelUpIamge.GameObject);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        DSoundPlayer.PlaySound("SFX_UI_Popup_UserLevelUp");
        _levelupEffectSortingOrder?.SetSortingOrder(order, 1);
        _levelUpImageSortingOrder?.SetSortingOrder(order, 1);
        _levelupEffectSortingOrder?.EffectEmitter?.PlayEffectEmitter(false, null);
        _closeBtn.GameObject.SetActive(false);
        // Nothing else in this class sets the scale back, so the title's clip has to bring it up
        // from zero.
        _title.Transform.LocalScale = Vector3.Zero;
        // Ends what an earlier opening left waiting, which could otherwise show the close button
        // or open gifts in the middle of this one.
        StopRoutines();
        StartRoutine(DUIUtil.DelayAction(_titleAniDelay, StartPopup));
    }

    public void SetUserLevelUpData(UserLevelUpNotify userLevelNotify)
    {
        var result = userLevelNotify.levelUpResult;
        _level.text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.LV) + result.newLevel;
        _scoreBonus.text = $"+ {result.scoreBonus}%";
        // If the tables have no heart item, the icon stays as it was.
        if (GameData.ItemDescriptorManager.Get(VORNA_ENUM_Item.HEART) is { } heart)
            DUIUtil.SetItemIcon(_heartMaxIcon, heart.ItemIcon, isSetNative: true);
        _heartMax.text = $"+ {StringDescriptor.GetCommonString(COMMON_STRING_KEY.MAX)}";

        // Only the first reward is shown. An empty list gives null, which hides both icon and
        // count, so their old content doesn't matter.
        var reward = result.rewardList.FirstOrDefault();
        _rewardIcon.GameObject.SetActive(reward != null);
        _rewardCount.GameObject.SetActive(reward != null);
        if (reward == null) return;
        DUIUtil.SetItemIcon(_rewardIcon, reward, isSetNative: true);
        _rewardCount.text = $"+ {reward.rewardAmount}";
    }

    public void StartPopup()
    {
        _titleAni.Play(_titleAni.Clips[0].Name);
        _closeBtn.GameObject.SetActive(true);
        // Without a scene handler the notification is not asked for, and no review check follows.
        if (SceneController.Instance.CurrSceneHandler != null)
            CheckRewardPopoup(App.PopNotify<AchievementLevelEventRewardNotify>());
    }

    /// <summary>Shows the level's gifts, if there are any, and then checks for a store review request.</summary>
    public void CheckRewardPopoup(AchievementLevelEventRewardNotify? eventRewardNotify)
    {
        if (eventRewardNotify == null)
        {
            App.CheckStoreReview();
            return;
        }
        // StartPopup has just shown the button. It goes again so that the popup can't be closed
        // with it while the gifts are still on their way.
        _closeBtn.GameObject.SetActive(false);
        StartRoutine(DORewardPopup(eventRewardNotify));
    }

    /// <summary>Opens the gifts above this popup, which can be closed again afterwards.</summary>
    public IEnumerator<Wait> DORewardPopup(AchievementLevelEventRewardNotify achievementLevelEvent)
    {
        yield return Wait.Seconds(RewardDelay);
        // The review check hangs on the closing of the gift popup. If Open returns null, the gifts
        // are skipped but the close button still comes back.
        DLevelupRewardPopup.Address.Open(onClose: App.CheckStoreReview)?.InitNotify(achievementLevelEvent);
        _closeBtn.GameObject.SetActive(true);
    }

    public void OnClickClose()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        Close();
    }
}
