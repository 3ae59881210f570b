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

    [Wired] private float _titleAniDelay = 0.6f;
    [Wired] private Button _closeBtn = null!;
    [Wired] private Image _levelUpIamge = null!, _rewardIcon = null!, _heartMaxIcon = null!;
    [Wired] private ClipPlayer _titleAni = null!;
    [Wired]
    private DTextLabelController _title = null!, _level = null!, _subTitle = null!, _scoreBonusDesc = null!,
        _scoreBonus = null!, _rewardCount = null!, _heartMax = null!, _closeText = null!;
    private DSortingOrderComponent? _levelupEffectSortingOrder, _levelUpImageSortingOrder;
    private AchievementLevelEventRewardNotify? _gifts;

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
        _title.Transform.LocalScale = Vector3.Zero;
        StopRoutines();
        StartRoutine(DUIUtil.DelayAction(_titleAniDelay, StartPopup));
    }

    public void SetUserLevelUpData(UserLevelUpNotify userLevelNotify)
    {
        var result = userLevelNotify.levelUpResult;
        _level.text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.LV) + result.newLevel;
        _scoreBonus.text = $"+ {result.scoreBonus}%";
        if (GameData.ItemDescriptorManager.Get(VORNA_ENUM_Item.HEART) is { } heart)
            DUIUtil.SetItemIcon(_heartMaxIcon, heart.ItemIcon, isSetNative: true);
        _heartMax.text = $"+ {StringDescriptor.GetCommonString(COMMON_STRING_KEY.MAX)}";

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
        if (SceneController.Instance.CurrSceneHandler != null)
            CheckRewardPopoup(App.PopNotify<AchievementLevelEventRewardNotify>());
    }

    /// <summary>Keeps the level's gifts until this popup has closed. Without any, checks for a store review request.</summary>
    public void CheckRewardPopoup(AchievementLevelEventRewardNotify? eventRewardNotify)
    {
        _gifts = eventRewardNotify;
        if (_gifts == null) App.CheckStoreReview();
    }

    // Whoever waits for this popup also waits for the gifts.
    public override void OnClose()
    {
        var gifts = _gifts;
        _gifts = null;
        if (gifts == null || DLevelupRewardPopup.Address.Open(onClose: OnGiftsSeen) is not { } popup) base.OnClose();
        else popup.InitNotify(gifts);
    }

    private void OnGiftsSeen()
    {
        App.CheckStoreReview();
        base.OnClose();
    }

    public void OnClickClose()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        Close();
    }
}
