/*
 * Goes through the notice types that DummyNotifyGenerator manages and checks that each yields a
 * sample of exactly that type, newly made on each call. A type outside its list, such as
 * ForceExecuteAllMessageNotify, gives null.
 */
using Vorna.Engine;
using VORNA.Dummy;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class NotifySampleTests : EngineTest
{
    [Fact]
    public void Every_notice_of_the_server_has_a_sample()
    {
        var samples = new DummyNotifyGenerator();
        Assert.Equal(28, samples.ManagedMessageTypes.Count);
        foreach (var type in samples.ManagedMessageTypes)
        {
            var notice = samples.GenerateNotify(type);
            Assert.IsType(type, notice);
            Assert.NotSame(notice, samples.GenerateNotify(type));
        }
        // The rewards must come in the order of their rounds, 1 to 7.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7],
            samples.GenerateNotify<LoginPresenceEventRewardNotify>()!.eventInfo.rewardList.Select(reward => reward.round));
        Assert.Null(samples.GenerateNotify<ForceExecuteAllMessageNotify>());
    }
}
