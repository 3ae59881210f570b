/*
 * Base for the tests of wishes, orders and events, with helpers to play stages, pass days and read
 * what the server sent. PlayStage sets the player's hearts and toy, starts a stage and clears it
 * with chosen statistics. What that earns is then read with Notify, which takes messages from the
 * App storage, or with InMail, which looks at the server's mail. The constructor has to touch App
 * first, or notifies sent during the setup would not be kept.
 */
using Vorna.Engine;
using Vorna.Protocol;
using Vorna.Server;
using VORNA.Network.Request;
using static Vorna.Protocol.VORNA_ENUM_Mission;

namespace Vorna.Tests;

/// <summary>A player with three toys, at a level where everything is unlocked. The test decides what each stage yields.</summary>
public abstract class MissionTest : ShopperTest
{
    protected MissionTest()
    {
        _ = App;   // keeps the notifies
        Arrange(turn =>
        {
            turn.Player.Level = 13;
            foreach (int id in new[] { 1, 2, 3 }) Toys.Add(turn, id);
        });
    }

    protected override string[] MoreFeatures =>
        ["Stages", "StageResults", "Wishes", "Orders", "Collecting", "EventList", "LoginCard", "StampCard", "LevelGifts", "ThemeBonus"];

    protected static DUIEventLockSystem Locks => DApplicationVorna.At<DUIEventLockSystem>();

    /// <summary>Plays a stage that yields <paramref name="worth"/> times the usual amount of every statistic.</summary>
    protected DResponse PlayStage(int worth = 0, int points = 0, int items = 0, int? toy = null, Action? meanwhile = null)
    {
        // Hearts are refilled for each stage, so a test can play as many as it likes. A toy passed
        // here stays equipped for later calls that name none.
        Arrange(turn => (turn.Player.Hearts, turn.Player.EquippedToy) = (5, toy ?? turn.Player.EquippedToy));
        Play();
        // Runs after the start and before the clearing, for instance to let a day begin in
        // mid-stage.
        meanwhile?.Invoke();
        int Usual(VORNA_ENUM_Mission kind) => UsualAmount(kind) * worth;
        // The merges are split over two colours but add up to the full amount: with a usual 100
        // and worth 3, 297 + 3 = 300. The collecting items stand under three keys with the same
        // number; a stage with 7 still counts as 7, not 21.
        var state = new VORNA_ST_StageMissionState
        {
            normalBlockMergeCountDict = new() { [1] = Usual(INGAME_TOTAL_BLOCK_MATCH) - worth, [2] = worth },
            bubbleBlockUseCountDict = new() { [1] = Usual(INGAME_TOTAL_BB_BLOCK_USE) },
            normalBlockMergeWithDustyCountDictByColor = new() { [1] = Usual(INGAME_TOTAL_BLOCK_DUSTYMATCH) },
            feverCount = Usual(INGAME_TOTAL_FEVER_MAKE),
            skillCountOnNormal = Usual(INGAME_TOTAL_SKILL_USE),
            bigMatchCount = Usual(INGAME_TOTAL_BLOCK_BIG_MATCH),
            rainbowBlockGenerateCount = Usual(INGAME_TOTAL_RB_BLOCK_MAKE),
            collectEventItemCountDict = new() { [61] = items, [62] = items, [63] = items },
        };
        var coins = new VORNA_ST_StageState { gainCoin = Usual(INGAME_TOTAL_COIN_GET) };
        var answer = Ask(Client.ReqClearStage(coins, new() { totalScore = points }, state, [], null, null));
        Assert.False(answer.HasError);
        return answer;
    }

    /// <summary>
    /// Single throws when a kind has no measure or more than one.
    /// </summary>
    protected static int UsualAmount(VORNA_ENUM_Mission kind) => Rules.Measures.Single(measure => measure.Kind == kind).PerStage;

    /// <summary>Enters the lobby twice: the first entry reports the new day, the second brings its notices.</summary>
    protected void ComeBack(int days)
    {
        Time.Now += TimeSpan.FromDays(days);
        EnterLobby();
        EnterLobby();
    }

    protected static void EnterLobby() => Ask<EnterLobby>(Client.ReqEnterLobby());

    /// <summary>
    /// Takes the message out of the storage, so asking again gives null until another one arrives.
    /// </summary>
    protected static T? Notify<T>() where T : class, IServerMessage => App.PopNotify<T>();

    /// <summary>
    /// Adds up the amounts of all matching mail, 0 if there is none. The sum is carried out through
    /// a captured variable, so Arrange must have run the action by the time it returns.
    /// </summary>
    protected int InMail(VORNA_ENUM_Mail kind, int rewardId)
    {
        int amount = 0;
        Arrange(turn => amount = Mail.Of(turn).Where(mail => mail.Kind == kind && mail.RewardId == rewardId).Sum(mail => mail.Amount));
        return amount;
    }

    /// <summary>Presses a button of a popup as soon as a player could.</summary>
    protected static void PressWhenThere<T>(PopupAddress<T> popup, string button) where T : DPopupBase
    {
        // Waits until no lock is set, the popup is fully open and not closed, and it has the
        // button. Pressing earlier could hit a popup that is still opening or a button that is not
        // there yet.
        Until(() => !Locks.IsLock && popup.Active is { IsOpenComplete: true, IsClosed: false } open
            && open.GetAllBelow<Button>().Exists(found => found.GameObject.Name == button), awaited: $"{typeof(T).Name}/{button}");
        Press(popup.Active!, button);
    }
}
