/*
 * Shows the login event's card and animates its stamps. Show picks the day panel that suits the
 * number of rounds, fills its days and stamps the claimed ones, so it must run before RewardPanel
 * or a day's stamp is used. PlayStampAnim and PlayStampEffect are separate calls, which the notice
 * component makes together once the popup has opened.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The card that gets a stamp for each day on which the player logs in.</summary>
public sealed class DLoginPresenceEventPopup : EventContentPopup
{
    public static readonly PopupAddress<DLoginPresenceEventPopup> Address = new("LoginPresence/LoginPresenceEventPopup");

    public const string CLEAR_MARK_ANI_CLIP = "MissionClear";
    private const float ShortCardBackgroundY = 116, LongCardBackgroundY = 166, StampScale = 0.7f;
    /// <summary>
    /// The longest card, in rounds, that uses the short background position: 7 rounds give Y 116, 8
    /// give 166.
    /// </summary>
    private const int ShortCard = 7;
    private static readonly Vector3 StampPosition = new(7, -5, 0);

    /// <summary>Seconds from the day's stamp to the popup with its reward.</summary>
    [Wired] public float RewardPopupDelay = 1;

    [Wired] private Label _title = null!, _period = null!, _description = null!, _bottomDescription = null!;
    [Wired] private Button _closeButton = null!;
    [Wired] private GameObject _stampTemplate = null!;
    [Wired] private Transform _middleBackground = null!;

    /// <summary>The shortest first.</summary>
    [Wired] private List<DLoginPresenceEventDayUI> _dayPanels = [];

    /// <summary>
    /// Null until Show has chosen a panel.
    /// </summary>
    public DLoginPresenceEventDayUI RewardPanel { get; private set; } = null!;
    public Label BottomDescription => _bottomDescription;

    protected override void OnAwake() => _closeButton.OnClickAddListener(Close);

    public void Show(LoginPresenceEventInfo eventInfo)
    {
        var rounds = eventInfo.rewardList;
        _period.Text = EventDialogs.Period(eventInfo.beginDate, eventInfo.endDate);
        _title.Text = StringDescriptor.GetString(eventInfo.title);
        _description.Text = StringDescriptor.GetString(eventInfo.description);

        // Takes the first panel with enough days, which is the tightest fit only because the
        // panels are sorted. With panels of 7, 14 and 28 days, 10 rounds get the one with 14. If
        // none is large enough the last is used, and rounds beyond its days are not shown.
        RewardPanel = _dayPanels.Find(panel => panel.Rewards.Count >= rounds.Count) ?? _dayPanels[^1];
        _dayPanels.ForEach(panel => panel.Panel.SetActive(panel == RewardPanel));
        foreach (var (i, day) in RewardPanel.Rewards.Index())
        {
            // Days beyond the last round are hidden and skipped, as there is no round to fill them
            // from.
            day.GameObject.SetActive(i < rounds.Count);
            if (i >= rounds.Count) continue;
            day.Init(rounds[i]);
            if (rounds[i].isRewarded) CreateStamp(day);
            // Hides a stamp left by an earlier Show if the day is not claimed now. A day that
            // never had one is passed over.
            day.Stamp?.GameObject.SetActive(rounds[i].isRewarded);
        }
        SetMiddleBackgroundPos(rounds.Count);
    }

    public void SetMiddleBackgroundPos(int rewardCount)
    {
        float y = rewardCount <= ShortCard ? ShortCardBackgroundY : LongCardBackgroundY;
        _middleBackground.LocalPosition = _middleBackground.LocalPosition with { Y = y };
    }

    /// <summary>Creates a day's stamp, unless it has one already.</summary>
    public void CreateStamp(DLoginPresenceEventReward rewardUI)
    {
        // Show can run more than once on the same card; without this check a claimed day would get
        // a second stamp on top of the first.
        if (rewardUI.Stamp != null) return;
        var stamp = _stampTemplate.Instantiate(rewardUI.StampPlace);
        (stamp.Transform.LocalPosition, stamp.Transform.LocalScale) = (StampPosition, new Vector3(StampScale));
        rewardUI.Stamp = stamp.GetBelow<Animator>();
    }

    public void SetActiveCloseButton(bool isActive) => _closeButton.GameObject.SetActive(isActive);

    /// <summary>
    /// Calls finish once, RewardPopupDelay seconds after the clip starts. The day must already have
    /// a stamp from CreateStamp.
    /// </summary>
    public void PlayStampAnim(DLoginPresenceEventReward rewardUI, Action finish) => StartRoutine(DoPlayStampAnim(rewardUI, finish));

    /// <summary>
    /// Uses a sorting order 10 above the popup's canvas, so the effect is drawn over the card.
    /// </summary>
    public void PlayStampEffect(DLoginPresenceEventReward rewardUI) =>
        MissionEffects.Play(MissionEffects.Stamp, rewardUI.StampPlace, CanvasSortingOrder + 10);

    private IEnumerator<Wait> DoPlayStampAnim(DLoginPresenceEventReward rewardUI, Action finish)
    {
        DSoundPlayer.PlaySound("SFX_UI_Stamp");
        rewardUI.Stamp!.GameObject.SetActive(true);
        rewardUI.Stamp.Play(CLEAR_MARK_ANI_CLIP);
        // Waits a set time instead of watching the clip, so a longer clip would still be playing
        // when finish runs.
        yield return Wait.Seconds(RewardPopupDelay);
        finish();
    }
}
