/*
 * Checks when the heart timer asks the server for fresh hearts, by running five seconds of frames
 * over a timer of two.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Push;

namespace Vorna.Tests;

public sealed class HeartTests : ScriptedTest
{
    /// <summary>
    /// With 4 of 5 hearts, or with free hearts, the time runs to 0 and one request follows. With 5
    /// of 5 the remaining time stays at 2 and nothing is asked. The three extra seconds would
    /// reveal a request repeated at 0.
    /// </summary>
    [Theory]
    [InlineData(4, false, 2, 0, 1)]
    [InlineData(5, false, 2, 2, 0)]   // hearts don't regenerate
    [InlineData(5, true, 2, 0, 1)]
    public void The_server_is_asked_once_when_the_time_is_up(int count, bool isFree, int seconds, int left, int requests)
    {
        NetworkClient.Initialize(Server.Address);
        var hearts = DApplicationVorna.At<DHeartControlSystem>();
        User.UpdateData(new HeartInfo
        {
            count = count,
            chargeMaxCount = 5,
            intervalTime = 600,
            remainTime = seconds,
            isTimeLimitedHeart = isFree,
        });
        Loop.Advance(60 * 5);
        Assert.Equal(left, (isFree ? hearts.InfiniteHeartRemainSec : hearts.HeartRemainSec).CurrentValue);
        Assert.Equal(requests, Server.Requests.Count(request => request.Message is VORNA_REQ_RefreshHeartInfo));
    }
}
