/*
 * Keeps the score label, the best-score mark, the coins and the pause button in step across two
 * skins. The score arrives by subscription: each value is written to the label of the skin being
 * worn, and the label hops. Wear decides which label that is, so Init puts on a skin before it
 * subscribes. Coins aren't subscribed to, and a caller has to ask for UpdateCoin. Both skins'
 * pause buttons get the same settings, so a change of skin doesn't alter how the button behaves.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>The score, the coins and the pause button.</summary>
public sealed class DInGameScoreBoardUI : Component, IInGameUIComponent
{
    [Wired]
    public sealed class DInGameScoreBoardSkin
    {
        [Wired] internal RectTransform SkinRoot = null!, TopDoor = null!;
        [Wired] internal Label ScoreTextObject = null!;
        [Wired] internal Button PauseButton = null!;

        public void SetPauseButtonListener(DInGameUIManager hud) => PauseButton.OnClickAddListener(() => OnClickPause(hud));
        public void SetActivePauseButton(bool active) => PauseButton.GameObject.SetActive(active);

        /// <summary>A disabled button stays visible but doesn't react.</summary>
        public void SetEnablePauseButton(bool enable) => PauseButton.Enabled = enable;
    }

    [Wired] private DInGameScoreBoardSkin _defaultSkin = new(), _feverSkin = new();
    [Wired] private GameObject _bestScoreImage = null!;
    [Wired] private Label _coinText = null!;

    private DInGameController _ingameController = null!;
    /// <summary>
    /// The label of the skin being worn. Wear sets it.
    /// </summary>
    private Label _scoreText = null!;
    private ReactiveProperty<int> _scoreRP = null!;
    private Tween _punch;

    public Dictionary<InGameUISkin, Action> ChangeSkinCallback => field ??= InGameUISkins.Each(Wear);

    public void Init(DInGameController controller)
    {
        _ingameController = controller;
        // Needed before ChangeSkin, since Wear reads the current score.
        _scoreRP = controller.FactorManager.ReactiveTotalScore;
        ChangeSkin(InGameUISkin.Normal);
        // A reactive property emits its current value on subscribing, so this runs once straight
        // away and already needs _scoreText.
        _scoreRP.Subscribe(score =>
        {
            OnScoreChanged(score);
            PunchScore();
        });
        _coinText.Text = "0";
        AwaitBestScore();
        _defaultSkin.SetPauseButtonListener(controller.InGameUI!);
        _feverSkin.SetPauseButtonListener(controller.InGameUI!);
        SetEnablePauseButton(false);
    }

    /// <summary>
    /// The mark is placed again because its position depends on the width of the new text.
    /// </summary>
    public void OnScoreChanged(int score)
    {
        _scoreText.Text = DStringUtil.CommaNumberText(score);
        if (_bestScoreImage.ActiveSelf) PlaceBestScore();
    }

    private void PunchScore()
    {
        // Stopping halfway is harmless to the size here, because the new hop ends at the fixed
        // scale of 1.
        _punch.Stop();
        _punch = Tweens.Sequence().Append(_scoreText.Transform.ScaleTo(1.3f, 0.1f).Ease(Ease.Linear))
            .Append(_scoreText.Transform.ScaleTo(1, 0.1f).Ease(Ease.Linear));
    }

    // Shows a mark beside the score once the weekly best is beaten.
    private void AwaitBestScore()
    {
        _bestScoreImage.SetActive(false);
        long best = User.WeeklyBestScore.CurrentValue;
        // With no weekly best there is nothing to beat, so the mark stays hidden for the stage.
        if (best <= 0) return;
        // Take(1) ends the subscription after the first score above the best, so the mark appears
        // and bounces once per Init. A score equal to the best doesn't count.
        _scoreRP.Where(score => score > best).Take(1).Subscribe(_ =>
        {
            _bestScoreImage.SetActive(true);
            PlaceBestScore();
            var mark = _bestScoreImage.Transform;
            Tweens.Sequence().Append(mark.ScaleTo(1.2f, 0.1f).Ease(Ease.InBounce))
                .Append(mark.ScaleTo(1, 0.1f).Ease(Ease.InBounce)).Loop(2);
        });
    }

    private void PlaceBestScore()
    {
        var mark = _bestScoreImage.Transform;
        // A long score shrinks to fit its label. The mark then stays right beside it, clear of the clock.
        float farthest = (_scoreText.Rect.Width + ((RectTransform)mark).Width) * 0.5f;
        // With a label 300 wide and a mark 60 wide, the farthest offset is 180. Text 200 wide puts
        // the mark at -145, while text 400 wide would give 245 and is held at -180.
        mark.LocalPosition = new Vector3(-Math.Min(_scoreText.PreferredWidth * 0.5f + 45, farthest), mark.LocalPosition.Y, 0);
    }

    public void ChangeSkin(InGameUISkin skin) => ChangeSkinCallback[skin]();

    private void Wear(InGameUISkin skin)
    {
        // Skill wears the fever skin's root and score label. Its door depends on the fever: open
        // play keeps the default door, a running fever keeps the fever door.
        bool isNormal = skin == InGameUISkin.Normal;
        // The skill skin doesn't change the door.
        bool isFeverDoor = skin == InGameUISkin.Fever || skin == InGameUISkin.Skill && _ingameController.FactorManager.IsFever();
        _defaultSkin.SkinRoot.GameObject.SetActive(isNormal);
        _feverSkin.SkinRoot.GameObject.SetActive(!isNormal);
        _defaultSkin.TopDoor.GameObject.SetActive(!isFeverDoor);
        _feverSkin.TopDoor.GameObject.SetActive(isFeverDoor);
        _defaultSkin.ScoreTextObject.GameObject.SetActive(isNormal);
        _feverSkin.ScoreTextObject.GameObject.SetActive(!isNormal);
        // Finishes the hop on the old label before _scoreText moves on, so that label isn't left
        // enlarged for its next use.
        _punch.Complete();
        _scoreText = (isNormal ? _defaultSkin : _feverSkin).ScoreTextObject;
        // The label just shown may hold an old score. This writes the current one without a hop.
        OnScoreChanged(_scoreRP.CurrentValue);
    }

    public void UpdateCoin() => _coinText.Text = DStringUtil.CommaNumberText(_ingameController.GameManager.Coin.CurrentValue);

    public void SetActivePauseButton(bool active)
    {
        _defaultSkin.SetActivePauseButton(active);
        _feverSkin.SetActivePauseButton(active);
    }

    public void SetEnablePauseButton(bool enable)
    {
        _defaultSkin.SetEnablePauseButton(enable);
        _feverSkin.SetEnablePauseButton(enable);
    }

    private static void OnClickPause(DInGameUIManager hud)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Clearing the previous scene's name after the reload keeps the next press on the same
        // branch.
        var scenes = SceneController.Instance;
        // The game was started directly in this scene, so there is no lobby to return to.
        if (string.IsNullOrEmpty(scenes.PrevSceneName))
            scenes.LoadSceneWithEyeCatch(VornaSceneName.Game, VornaSceneName.Loading, onCompleted: () => scenes.PrevSceneName = "");
        else hud.PauseInGame();
    }

    // Agreed names that nothing uses at present.
    /// <summary>Where coins fly to.</summary>
    public Transform CoinHolder => _coinText.Transform;
}
