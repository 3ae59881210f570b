/*
 * Shows the stage's time and plays the animations around its end. Init subscribes to the remaining
 * time, which sets the gauge's share and, through ShowSeconds, the texts. Wear chooses the skin
 * whose labels ShowSeconds writes to, so a skin must be on before the first value arrives.
 * PlayFinishDirection starts the last-seconds warning, StopFinishDirection puts everything back to
 * idle, and DoPlayTimeUpDirection plays the ending and then calls back.
 */
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>The clock. It shows the remaining and added seconds, a warning in the last seconds, and the time-up animation.</summary>
public sealed class DInGameTimeBoardUI : Component, IInGameUIComponent
{
    [Wired]
    public sealed class DInGameTimeBoardSkin
    {
        [Wired] internal Sprite TimeBoardFrame = null!, TimeGauge = null!;
        [Wired] internal Label TimeTextObject = null!, AdditionTimeTextObject = null!;

        /// <summary>Hides both texts.</summary>
        public void Reset()
        {
            TimeTextObject.GameObject.SetActive(false);
            AdditionTimeTextObject.GameObject.SetActive(false);
        }
    }

    private const string Idle = "Idle";

    public DInGameTimeGear TimeGear = null!;
    [Wired] private Label _lastSecondsText = null!;
    [Wired] private Image _timeBoardFrame = null!, _timeGauge = null!;
    [Wired] private DInGameTimeBoardSkin _defaultSkin = new(), _feverSkin = new();
    [Wired] private Animator _additionTime = null!, _finishDirectionWarning = null!, _finishDirectionTimeUp = null!;
    [Wired] private GameObject _finishDirectionWarningObject = null!, _finishDirectionTimeUpObject = null!;

    private DInGameTimeBoardSkin _skin = null!;
    /// <summary>
    /// The second now on display. Wear copies it to the label of a new skin.
    /// </summary>
    private int _shownSeconds;

    /// <summary>The warning for the last seconds is playing.</summary>
    public bool IsPlayFinishDirection { get; private set; }
    public Dictionary<InGameUISkin, Action> ChangeSkinCallback => field ??= InGameUISkins.Each(Wear);

    public void Init(DInGameController controller)
    {
        ChangeSkin(InGameUISkin.Normal);
        float limit = controller.FactorManager.GetInitialConditionValue();
        // If there is no condition value, nothing is subscribed and the clock isn't updated.
        controller.FactorManager.GetConditionValue()?.Subscribe(time =>
        {
            _timeGauge.FillAmount = limit > 0 ? time / limit : 0;
            // Rounded up, so 0.2 seconds left still show 1, and 0 appears only when the time has
            // run out.
            ShowSeconds((int)MathF.Ceiling(time));
        });
        InitializeFinishDirection();
    }

    private void ShowSeconds(int seconds)
    {
        // The time may change many times within a second, and the text is rebuilt just when the
        // whole number differs.
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        _skin.TimeTextObject.Text = _lastSecondsText.Text = seconds.ToString();
    }

    public void ChangeSkin(InGameUISkin skin) => ChangeSkinCallback[skin]();

    private void Wear(InGameUISkin skin)
    {
        // Both skins' texts are hidden first, so that only the chosen skin's remain. Skill uses
        // the fever skin.
        _defaultSkin.Reset();
        _feverSkin.Reset();
        _skin = skin == InGameUISkin.Normal ? _defaultSkin : _feverSkin;
        (_timeBoardFrame.Sprite, _timeGauge.Sprite) = (_skin.TimeBoardFrame, _skin.TimeGauge);
        _skin.TimeTextObject.GameObject.SetActive(true);
        _skin.AdditionTimeTextObject.GameObject.SetActive(true);
        // ShowSeconds writes only to the skin being worn and skips equal seconds, so this label
        // could otherwise keep an old number.
        _skin.TimeTextObject.Text = _shownSeconds.ToString();
    }

    public void PlayFinishDirection()
    {
        // Rebinding comes before the clips are played, so each animator starts from its bound
        // state and not from the remains of an earlier clip.
        TimeGear.Rebind();
        _finishDirectionWarning.Rebind();
        _finishDirectionTimeUp.Rebind();
        TimeGear.PlayAnim("Danger");
        _finishDirectionWarning.Play("Warning");
        IsPlayFinishDirection = true;
    }

    public void StopFinishDirection()
    {
        // StopPressureDirection, reached through the call below, leaves this flag alone, so it is
        // cleared here.
        IsPlayFinishDirection = false;
        InitializeFinishDirection();
    }

    private void InitializeFinishDirection()
    {
        _finishDirectionWarningObject.SetActive(true);
        _finishDirectionTimeUpObject.SetActive(true);
        StopPressureDirection();
        _finishDirectionTimeUp.Play(Idle);
    }

    /// <summary>Stops the warning animation without clearing <see cref="IsPlayFinishDirection"/>.</summary>
    public void StopPressureDirection()
    {
        TimeGear.PlayAnim(Idle);
        _finishDirectionWarning.Play(Idle);
    }

    public IEnumerator<Wait> DoPlayTimeUpDirection(Action? finish)
    {
        // The callback waits for the whole animation and runs after the return to idle. It may be
        // null.
        yield return Wait.For(StartRoutine(DAnimatorUtil.PlayAndWaitForAnim(_finishDirectionTimeUp, "TimeUp", resetLocalPosition: true)));
        _finishDirectionTimeUp.Play(Idle);
        finish?.Invoke();
    }

    /// <summary>
    /// Lets the caller wait for the animation to end, while SetAdditionTimeText shows the same text
    /// and returns at once.
    /// </summary>
    public IEnumerator<Wait> DoAdditionTimeDirection(int additionAmount)
    {
        ShowAddition(additionAmount);
        yield return Wait.For(DAnimatorUtil.PlayAndWaitForAnim(_additionTime, "Addition"));
    }

    public void SetAdditionTimeText(int additionAmount)
    {
        ShowAddition(additionAmount);
        _additionTime.Play("Addition");
    }

    // Sets both skins, because a fever may begin meanwhile.
    private void ShowAddition(int seconds) =>
        _defaultSkin.AdditionTimeTextObject.Text = _feverSkin.AdditionTimeTextObject.Text = $"+{seconds}";

    /// <summary>Plays the wind-up animation while the stage is still paused.</summary>
    public void PlayGearDirection()
    {
        // Pausing sets the gear's speed to 0, so without this the clip would stand still. Its
        // events also add the time and start the countdown, so any finish action must be set
        // before the countdown ends.
        TimeGear.Resume();
        TimeGear.PlayAnim("AdditionHours");
    }
}
