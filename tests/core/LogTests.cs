/*
 * Runs the settings of Debug, the listeners behind Log and the watch list through EngineTest's
 * shared Recorded list. Messages arrive there by an event or a subscription, and the order in
 * which they were recorded is what gets compared. Debug, Log.Written and the watch list are
 * static, so each test that changes one of them puts it back at its end.
 */
using R3;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class LogTests : EngineTest
{
    /// <summary>
    /// Keeps the first line alone, so whatever follows a line break in a message doesn't enter the
    /// comparison.
    /// </summary>
    private void Listen(LogEntry entry) => Recorded.Add(entry.Text.Split('\n')[0]);

    [Fact]
    public void Messages_reach_the_loggers_that_are_switched_on_and_always_the_engines_log()
    {
        LogWatch.Expect("LogSettingData load error");
        Log.Written += Listen;
        try
        {
            Debug.Load("""
                <MLogSettingData><loggerList>
                  <MLogger>
                    <isActive>false</isActive><categoryStringList><string>Default</string></categoryStringList>
                    <LogConsoleWriter />
                  </MLogger>
                  <MLogger>
                    <isInfoEnable>false</isInfoEnable><categoryStringList><string>InGame</string></categoryStringList>
                    <LogConsoleWriter />
                  </MLogger>
                </loggerList></MLogSettingData>
                """);
            Assert.Equal(Debug.State.READY, Debug.state);
            Assert.Equal(2, Debug.loggerList.Count);
            Assert.Single(Debug.activeLoggerList);
            Debug.LogWarning("elsewhere");
            Debug.Log(LogCategory.InGame, "too small");
            Debug.LogWarning(LogCategory.InGame, "watched");
            // The first logger is inactive and the second has info switched off, so "elsewhere"
            // and "too small" arrive once each. The warning for InGame passes the second logger as
            // well, which writes its prefixed line before the plain one.
            Assert.Equal(["elsewhere", "too small", "[VUdozid] watched", "watched"], Recorded);

            Recorded.Clear();
            Debug.Load("<MLogSettingData><loggerList>");
            Assert.Equal(Debug.State.LOAD_ERROR, Debug.state);
            Debug.LogWarning(LogCategory.InGame, "still here");
            Assert.StartsWith("LogSettingData load error : ", Recorded[0]);
            Assert.Equal("still here", Recorded[1]);
        }
        finally
        {
            Log.Written -= Listen;
            Debug.Load(null);
        }
    }

    [Fact]
    public void A_listener_that_logs_is_not_called_again_for_it()
    {
        LogWatch.Expect("first");
        using var errors = DApplicationVorna.LogCallbackAsObservable().Subscribe(entry =>
        {
            Recorded.Add(entry.Condition);
            // Logging from inside the listener would call it again without end if the log didn't
            // hold it back.
            Log.Error("can't tell anybody");
        });
        Log.Error("first");
        Loop.Advance(5);
        Assert.Equal(["first"], Recorded);
    }

    [Fact]
    public void Watched_values_are_read_anew_and_listed_once()
    {
        var instance = new DStateMachine();
        Debug.WatchContinue(nameof(DStateMachine.CurrState), instance);
        Debug.WatchContinue(nameof(DStateMachine.PrevState), instance);
        Debug.WatchOnce("fps", 30);
        Debug.WatchOnce("fps", 31);
        // The second watch on the same instance adds no entry, and 31 takes the place of 30 under
        // "fps".
        Assert.Equal([nameof(DStateMachine.CurrState), "fps"], Debug.watchItemList.Select(item => item.variableName));
        Assert.Equal("31", Debug.watchItemList[1].ToString());
        Debug.watchItemList.Clear();
    }
}
