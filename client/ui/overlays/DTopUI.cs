/*
 * Keeps the top bar in step with the user's data and the heart system. OnStarted subscribes the
 * labels and images to their sources and wires the buttons, after which values arrive by
 * themselves; only the options button is checked every frame. The four tooltips share
 * ActivateBubble, and the three currency buttons share OpenShop. The heart timer combines two
 * sources: DHeartControlSystem supplies the seconds, while User.RPHeartInfo decides whether a time
 * or FULL is shown.
 */
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>The top bar: level, hearts, rubies and coins, a tooltip for each, and buttons for the shop and the options.</summary>
public sealed class DTopUI : Component
{
    [Wired] private Label _userLevel = null!;
    [Wired] private Image _levelProgress = null!;
    [Wired] private Button _levelSpeechBubbleActiveButton = null!, _levelSpeechBubbleInactiveButton = null!;
    [Wired] private DSpeechBubble _levelSpeechBubble = null!;
    [Wired] private Transform _heartImage = null!;
    [Wired] private Label _heartAmount = null!, _heartRemainTime = null!;
    [Wired] private Button _heartButton = null!, _heartSpeechBubbleActiveButton = null!, _heartSpeechBubbleInactiveButton = null!;
    [Wired] private DSpeechBubble _heartSpeechBubble = null!;
    [Wired] private Image _infiniteHeartImage = null!;
    [Wired] private Label _rubyAmount = null!;
    [Wired] private Button _rubyButton = null!, _rubySpeechBubbleActiveButton = null!, _rubySpeechBubbleInactiveButton = null!;
    [Wired] private DSpeechBubble _rubySpeechBubble = null!;
    [Wired] private Label _coinAmount = null!;
    [Wired] private Button _coinButton = null!, _coinSpeechBubbleActiveButton = null!, _coinSpeechBubbleInactiveButton = null!;
    [Wired] private DSpeechBubble _coinSpeechBubble = null!;
    [Wired] private GameObject _decreaseHeartCountPerfab = null!;
    [Wired] private Button _optionBtn = null!;

    /// <summary>
    /// Looked up on each access rather than stored in a field.
    /// </summary>
    private static DHeartControlSystem Hearts => DApplicationVorna.At<DHeartControlSystem>();

    public Transform HeartImage => _heartImage;

    // The subscriptions aren't disposed, because the bar lives as long as their sources.
    protected override void OnStarted()
    {
        User.RPUserInfo.SubscribeToText(_userLevel, info => $"{info.level}");
        // The progress is a percentage: 45 fills 0.45 of the bar, and values below 0 or above 100
        // are clamped to an empty or full bar.
        User.RPUserInfo.Subscribe(info => _levelProgress.FillAmount = Math.Clamp(info.levelProgress * 0.01f, 0, 1));

        _heartAmount.Text = "0";
        Hearts.HeartCount.SubscribeToText(_heartAmount);
        // The image's active state follows the flag directly, so it is shown only while hearts are
        // unlimited.
        Hearts.IsInfiniteHeart.Subscribe(_infiniteHeartImage.GameObject.SetActive);
        // Any of these can change the label, even if the time itself is the same.
        Observable.Merge(Hearts.HeartRemainSec.AsUnitObservable(), Hearts.InfiniteHeartRemainSec.AsUnitObservable(),
            Hearts.HeartCount.AsUnitObservable(),
            Hearts.IsInfiniteHeart.AsUnitObservable()).Subscribe(_ => ShowRemainTime());

        User.RPRubyInfo.SubscribeToText(_rubyAmount, info => DStringUtil.CommaNumberText(info.count));
        User.RPCoinInfo.SubscribeToText(_coinAmount, info => DStringUtil.CommaNumberText(info.count));

        _heartButton.OnClickAddListener(OnClickHeartButton);
        _rubyButton.OnClickAddListener(OnClickRubyButton);
        _coinButton.OnClickAddListener(OnClickCoinButton);
        _optionBtn.OnClickAddListener(OnClickOptionButton);
        WireBubble(_levelSpeechBubbleActiveButton, _levelSpeechBubbleInactiveButton, LevelDescBubbleActive);
        WireBubble(_heartSpeechBubbleActiveButton, _heartSpeechBubbleInactiveButton, HeartDescBubbleActive);
        WireBubble(_rubySpeechBubbleActiveButton, _rubySpeechBubbleInactiveButton, RubyDescBubbleActive);
        WireBubble(_coinSpeechBubbleActiveButton, _coinSpeechBubbleInactiveButton, CoinDescBubbleActive);

        // Connects one tooltip's pair of buttons. The open button shows the bubble, and the close
        // button, which is active only together with the bubble, hides it.
        static void WireBubble(Button open, Button close, Action<bool> activate)
        {
            open.OnClickAddListener(() => activate(true));
            close.OnClickAddListener(() => activate(false));
            // Starts with the bubble and its close button hidden, whatever state the scene left
            // them in. Hiding makes no sound.
            activate(false);
        }
    }

    // The options button is hidden while popups or the ranking have their close button in the same place. It lies above the dim, and
    // would flash up between two notices.
    protected override void OnFrame() => _optionBtn.GameObject.SetActive(
        !PopupManager.BaseDim.GameObject.ActiveSelf && !DApplicationVorna.At<DFriendRankingControlSystem>().IsActiveRankingUIActive);

    private void ShowRemainTime()
    {
        // Reads the current values instead of the one that triggered the update, so it doesn't
        // matter which of the merged sources fired.
        var seconds = Hearts.IsInfiniteHeart.CurrentValue ? Hearts.InfiniteHeartRemainSec : Hearts.HeartRemainSec;
        _heartRemainTime.Text = GetStringRemainTime(seconds.CurrentValue);
    }

    /// <summary>The time until the next heart, or until unlimited hearts end.</summary>
    public string GetStringRemainTime(long remain)
    {
        var hearts = User.RPHeartInfo.CurrentValue;
        // With 3 of 5 hearts the time is shown. With 5 of 5 it is FULL and the seconds are
        // ignored, unless isTimeLimitedHeart is set, in which case the time is shown despite the
        // full count.
        return hearts.count < hearts.chargeMaxCount || hearts.isTimeLimitedHeart ? DateUtil.GetRemainTimeBySeconds(remain) : "FULL";
    }

    /// <summary>
    /// The arguments are evaluated when hiding too, so RPUserInfo is already read during the wiring
    /// in OnStarted. The same goes for the sources of the other three bubbles.
    /// </summary>
    public void LevelDescBubbleActive(bool isActive) =>
        ActivateBubble(isActive, _levelSpeechBubble, _levelSpeechBubbleInactiveButton, "All_Common_Script_User_Desc",
            User.RPUserInfo.CurrentValue.exp, User.RPUserInfo.CurrentValue.maxExp);

    /// <summary>
    /// The maximum given here is HeartMax, whereas the FULL check in GetStringRemainTime compares
    /// with chargeMaxCount.
    /// </summary>
    public void HeartDescBubbleActive(bool isActive) =>
        ActivateBubble(isActive, _heartSpeechBubble, _heartSpeechBubbleInactiveButton, "All_Common_Script_Heart_Desc",
            User.RPHeartInfo.CurrentValue.count, GameData.GlobalDescriptorManager.HeartMax);

    public void RubyDescBubbleActive(bool isActive) =>
        ActivateBubble(isActive, _rubySpeechBubble, _rubySpeechBubbleInactiveButton, "All_Common_Script_Ruby_Desc",
            User.RPRubyInfo.CurrentValue.count, GameData.GlobalDescriptorManager.RubyMax);

    public void CoinDescBubbleActive(bool isActive) =>
        ActivateBubble(isActive, _coinSpeechBubble, _coinSpeechBubbleInactiveButton, "All_Common_Script_Coin_Desc",
            User.RPCoinInfo.CurrentValue.count, GameData.GlobalDescriptorManager.CoinMax);

    /// <summary>
    /// The numbers are formatted and put into the localized text only at opening, so an open bubble
    /// doesn't follow later changes of the amount.
    /// </summary>
    private static void ActivateBubble(bool isActive, DSpeechBubble bubble, Button inactiveButton, string key, int value, int max)
    {
        bubble.GameObject.SetActive(isActive);
        inactiveButton.GameObject.SetActive(isActive);
        // Returns only after both objects have been switched, so hiding takes effect but skips the
        // sound and the text.
        if (!isActive) return;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        bubble.text = StringDescriptor.GetString(key, DStringUtil.CommaNumberText(value), DStringUtil.CommaNumberText(max));
    }

    /// <summary>
    /// The three currency buttons differ only in the shop tab they ask for; the check for retries
    /// and the sound are in OpenShop.
    /// </summary>
    public void OnClickHeartButton() => OpenShop(DShopPopup.E_TAB_STATE.HEART);
    public void OnClickRubyButton() => OpenShop(DShopPopup.E_TAB_STATE.RUBY);
    public void OnClickCoinButton() => OpenShop(DShopPopup.E_TAB_STATE.COIN);

    private static void OpenShop(DShopPopup.E_TAB_STATE tab)
    {
        if (PopupManager.HasRetries) return;   // the bar is above the retry popup, which the shop would cover
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DShopPopup.Open(tab);
    }

    public void OnClickOptionButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DOptionPopup.Address.Open();
    }

    /// <summary>Plays the animation of a heart leaving the bar.</summary>
    public void InvokeDecreaseHeartCountDirection()
    {
        // Each call makes its own copy under the heart image, so several animations can overlap.
        // The prefab needs an Animator on its root object.
        var heart = _decreaseHeartCountPerfab.Instantiate(_heartImage).Get<Animator>()!;
        // The routine runs on the copy itself, and the copy's Destroy is passed as the callback,
        // so finished hearts don't pile up under the image.
        heart.StartRoutine(DAnimatorUtil.PlayAndWaitForAnim(heart, "Play", heart.GameObject.Destroy, resetLocalPosition: true));
    }
}
