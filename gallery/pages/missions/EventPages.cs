/*
 * Shows the popups of events and their rewards. EventPopupPage.Open fixes the order: make up the
 * player, set the offline answer for the event list, then call OpenEvent, where each page opens
 * its own popup. CollectPage narrows this further for the three collecting events, whose pages
 * differ only in constructor arguments. Many popups are opened with a component that stands for
 * the way they were reached, such as from the list or after a stage.
 */
using VORNA.Network.Push;

namespace Vorna.Gallery;

/// <summary>A popup that asks for the list of events when it closes.</summary>
public abstract class EventPopupPage : GamePopupPage
{
    /// <summary>
    /// Sealed so that no page can skip the answer set here, which has to be ready before the popup
    /// closes and asks for the events.
    /// </summary>
    protected sealed override void Open()
    {
        MadeUp.Player();
        MadeUp.AnswerOffline(MadeUp.EventLobby(isLocked: Words.Contains("locked")));
        OpenEvent();
    }

    /// <summary>
    /// Runs after the player and the answer are in place, so a page may change the player's data
    /// here, as EventsPage does.
    /// </summary>
    protected abstract void OpenEvent();
}

public sealed class EventsPage : EventPopupPage
{
    public override string About => "all that is running; \"locked\" as a newcomer sees it";

    protected override void OpenEvent()
    {
        // The word "locked" works twice: the base locks the events in the answer, and here the
        // player counts as not joined.
        User.UpdateData(new EventInfo { isJoinedMissionCollectItem = !Words.Contains("locked") });
        DEventPopup.Address.Open();
    }
}

/// <summary>
/// The arguments go unchanged to MadeUp.Collecting: which event, how much has been collected and
/// whether the player has joined.
/// </summary>
public abstract class CollectPage(int number, int collected, bool isJoined) : EventPopupPage
{
    protected override void OpenEvent() => DCollectEventPopup.Address.OpenWith(
        new DCollectEventPopupComponent_UIFlow(new() { eventInfo = MadeUp.Collecting(number, collected, isJoined) }));
}

public sealed class CollectScrewsPage() : CollectPage(1, 42, isJoined: false)
{
    public override string About => "the lost screws, not joined";
}

public sealed class CollectWoolPage() : CollectPage(2, 17, isJoined: true)
{
    public override string About => "the runaway wool, joined";
}

/// <summary>
/// The state comes from the amount: 210 is collected here, against 42 for the screws, though
/// isJoined is false for both.
/// </summary>
public sealed class CollectPaintPage() : CollectPage(3, 210, isJoined: false)
{
    public override string About => "the paint pots, finished";
}

public sealed class CollectAfterStagePage : EventPopupPage
{
    public override string About => "a stage has brought two steps; \"last\" has it finish the event";

    /// <summary>
    /// The two numbers are the amounts before and after the stage: 6 to 34 in the usual case, 200
    /// to 212 for the finish.
    /// </summary>
    protected override void OpenEvent() => DCollectEventPopup.Address.OpenWith(new DCollectEventPopupComponent_ClearStage(
        Words.Contains("last") ? MadeUp.CollectedInStage(200, 212) : MadeUp.CollectedInStage(6, 34)));
}

public sealed class CollectRewardPage : EventPopupPage
{
    public override string About => "the reward for a step of a collecting event";

    protected override void OpenEvent() => DCollectEventRewardPopup.Address.OpenWith(new DCollectEventRewardPopupComponent(
        Text("All_Common_Words_Reward"), Text("Event_CollectEvent_Title_RewardGetPopUp"), MadeUp.Item(1, 300),
        Text("Manage_DioramaStepUp_PopUp_StepUpReward")));
}

public sealed class CollectRewardsPage : EventPopupPage
{
    public override string About => "all steps of a collecting event";

    protected override void OpenEvent() => DCollectEventRewardViewPopup.Address.Open()!.Init(MadeUp.Collecting(1, 42));
}

public sealed class LoginCardPage : EventPopupPage
{
    public override string About => "the third day is stamped, and its reward shows";

    /// <summary>
    /// The round matches the second argument of LoginCard, so the day announced is the one the card
    /// has reached; change both together.
    /// </summary>
    protected override void OpenEvent() => DLoginPresenceEventPopup.Address.OpenWith(
        new DLoginPresenceEvenePopupComponent_Notify(new() { round = 3, eventInfo = MadeUp.LoginCard(7, 3) }));
}

public sealed class LoginCardLongPage : EventPopupPage
{
    public override string About => "a card of fifteen days, opened from the list";

    /// <summary>
    /// The UIFlow component takes the place of the Notify one used for the shorter card, so the
    /// same popup opens without a round to announce.
    /// </summary>
    protected override void OpenEvent() =>
        DLoginPresenceEventPopup.Address.OpenWith(
            new DLoginPresenceEvenePopupComponent_UIFlow(new() { eventInfo = MadeUp.LoginCard(15, 6) }));
}

public sealed class StampCardPage : EventPopupPage
{
    public override string About => "the stamp of the week; \"ready\" has it earned";

    /// <summary>
    /// The card is made with 20 when "ready" is given and with 12 otherwise; the popup itself is
    /// opened the same way.
    /// </summary>
    protected override void OpenEvent() => DStampMissionEventPopup.Address.Open(MadeUp.StampCard(Words.Contains("ready") ? 20 : 12));
}

public sealed class LevelGiftsPage : EventPopupPage
{
    public override string About => "the gifts for the player's levels";

    protected override void OpenEvent() => DAchievementLevelEventPopup.Address.Open(MadeUp.LevelGifts());
}

public sealed class LevelGiftPage : EventPopupPage
{
    public override string About => "what a new level has brought";

    /// <summary>
    /// The popup is opened empty and then gets its rewards through InitNotify, unlike those that
    /// take a component on opening.
    /// </summary>
    protected override void OpenEvent() =>
        DLevelupRewardPopup.Address.Open()!.InitNotify(new() { rewardList = [MadeUp.Item(33), MadeUp.Item(2, 20)] });
}
