using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

public static partial class MadeUp
{
    /// <summary>One of the collector's toys, with its home at that step and enough stones for the next.</summary>
    public static Character Builder(int toyId, int step)
    {
        Collector();
        var user = User;
        var toy = user.GetCharacter(toyId)!;
        var home = toy.diorama;
        (home.curStep, home.requiredCharacterLevel, home.buffId) = (step, 12, home.Descriptor.BuffId);
        user.UpdateData(new DioramaElementInfo { elementList = [new DioramaElement { id = home.elementId, count = 42 }] });
        return toy;
    }

    /// <summary>The answer that lists what each step of a home brings.</summary>
    public static DResponse StepRewards(Diorama home)
    {
        var rewards = GameData.RewardDescriptorManager;
        var steps = home.Descriptor.DioramaStepList.Index().Skip(1).Select(step => new DioramaStepUpReward
        {
            step = step.Index,
            rewardList = [Item(rewards.Get(step.Item.RewId).IdValue, step.Item.RewNum)],
        });
        return new DResponse
        {
            requestMessage = new VORNA_REQ_DioramaStepUpReward { dioramaId = home.id },
            responseMessage = { new VORNA.Network.Request.DioramaStepUpReward { stepUpRewardList = [.. steps] } },
        };
    }
}
