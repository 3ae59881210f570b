/*
 * Builds a stage result in which a collecting event goes from its first step to its last, and
 * opens the event popup with it on a click. The steps follow from the Rewards table, whose rows
 * are looked up through MadeUp.TableReward, so the game's tables must be loaded before the click.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Shows a stage that brings all twelve steps of a collecting event at once, with every kind of reward.</summary>
public sealed class TestCollectEventPopup : Component
{
    private const int ItemsPerStep = 5;

    /// <summary>
    /// The position gives the step, so an added row also raises the last step and the final count.
    /// </summary>
    private static readonly (int RewardId, int Amount)[] Rewards =
    [
        (10001, 5), (10002, 1000), (10011, 5), (10022, 1), (10021, 1), (10001, 10),
        (10002, 2000), (10011, 8), (10004, 3), (10005, 1), (10006, 1), (10110, 1),
    ];

    [Wired] private Button TestButton = null!;

    public void OnClickButton() => DCollectEventPopup.Address.OpenWith(new DCollectEventPopupComponent_ClearStage(WholeEvent()));

    protected override void OnStarted() => TestButton.OnClickAddListener(OnClickButton);

    private static MissionCollectItemInfoOnClearStage WholeEvent()
    {
        // Goals are running totals: step 1 needs 5 items, step 2 needs 10 and step 12 needs 60.
        var steps = Rewards.Select((reward, i) => new MissionCollectItemReward
        {
            step = i + 1,
            conditionCount = ItemsPerStep * (i + 1),
            reward = MadeUp.TableReward(reward.RewardId, reward.Amount),
        }).ToList();
        var info = MadeUp.Collecting(1, collected: 0);
        info.maxStep = steps.Count;
        info.mission = new() { accomplishedCount = 12, conditionCount = ItemsPerStep, reward = steps[0].reward };
        info.rewardInfo = new() { step = 1, collectCount = 13, rewardList = steps };
        // The count ends exactly at the last step's goal, and each step contributes its reward to
        // the results.
        return new()
        {
            preStep = 1,
            curStep = steps.Count,
            preAccomplishedCount = 0,
            curAccomplishedCount = steps[^1].conditionCount,
            rewardResultList = steps.ConvertAll(step => new MissionCollectItemRewardResult { step = step.step, reward = step.reward }),
            eventInfo = info,
        };
    }
}
