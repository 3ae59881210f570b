/*
 * Tests small helpers for button clicks, flying objects, class lookup, time texts, parsing and
 * weighted picks. Tests with movement or delay run frames through Loop.Advance and note what
 * happened in Recorded, so nothing is seen there until enough frames have passed. Helpers that
 * only compute are compared directly with fixed results.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class HelperTests : EngineTest
{
    [Fact]
    public void Only_one_button_acts_at_a_time_and_keeps_its_first_action()
    {
        Button first = new GameObject("First").Add<Button>(), second = new GameObject("Second").Add<Button>();
        first.OnClickAddListener(() => Recorded.Add("first"));
        first.OnClickAddListener(() => Recorded.Add("again"));
        second.OnClickAddListener(() => Recorded.Add("second"));

        // The first press claims the turn, so neither the click on second nor the repeated one
        // counts, and the second listener on first is ignored.
        first.Click();
        second.Click();
        first.Click();
        Assert.Empty(Recorded);   // the press animation comes first
        Loop.Advance(40);
        Assert.Equal(["first"], Recorded);

        second.Click();
        Loop.Advance(40);
        Assert.Equal(["first", "second"], Recorded);

        var locks = DApplicationVorna.At<DUIEventLockSystem>();
        locks.SetLock(DUIEventLockSystem.LOCK_TYPE.WILD_CARD);
        first.Click();
        Loop.Advance(40);
        Assert.Equal(2, Recorded.Count);
    }

    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 0)]
    public void What_flies_arrives_unless_it_goes_back_to_its_pool_on_the_way(bool isReturned, float end)
    {
        GameObject thing = new("Flying"), goal = new("Goal");
        goal.Transform.Position = new(4, 0, 0);
        thing.Transform.TowardMoveCurve(goal.Transform, -45, 0.35f, 1.5f, () => Recorded.Add("there"));
        Loop.Advance(5);
        if (isReturned)
        {
            // Switching the object off ends the flight for good: after it is active again it stays
            // at 0 and the callback does not run.
            thing.SetActive(false);
            thing.Transform.Position = default;
            Loop.Advance(1);
            thing.SetActive(true);   // reused by another owner
        }
        Loop.Advance(30);
        Assert.Equal((end, isReturned ? 0 : 1), (thing.Transform.Position.X, Recorded.Count));
    }

    [Fact]
    public void Classes_are_found_by_a_part_of_their_name()
    {
        var found = M.MUtilReflect.GetTypesByName("dcommon", out int count, ignoreCase: true, contains: true,
            ignoreEngine: true, ignoreSystem: true, onlyClass: true)!;
        Assert.Contains(typeof(DCommonUI), found[typeof(DCommonUI).Assembly]);
        Assert.Equal(found.Values.Sum(types => types.Count), count);
    }

    /// <summary>
    /// Unmarked, 59 seconds reads as minutes and seconds, 3600 as hours and minutes, and 25 hours
    /// as whole days. Marked, the two largest units are shown, so 3661 loses its last second, and a
    /// negative time counts as zero.
    /// </summary>
    [Theory]
    [InlineData(59, false, "00:59")]
    [InlineData(3600, false, "01:00")]
    [InlineData(90000, false, "1Day")]
    [InlineData(3661, true, "01H 01M")]
    [InlineData(125, true, "02M 05S")]
    [InlineData(-5, true, "00M 00S")]
    public void Remaining_times_read_like_this(double seconds, bool marked, string text) =>
        Assert.Equal(text, DateUtil.GetRemainTimeBySeconds(seconds, marked));

    [Fact]
    public void A_remaining_time_does_not_jump_when_the_clocks_change()
    {
        Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById(OperatingSystem.IsWindows() ? "W. Europe Standard Time" : "Europe/Berlin");
        Clock.SetUtc(new DateTimeOffset(2026, 3, 29, 0, 30, 0, TimeSpan.Zero));   // half an hour before
        // Berlin moves its clocks forward at 01:00 UTC, inside these two hours. Local clock times
        // would be three hours apart, from 01:30 to 04:30, yet the answer must be two.
        long due = DateUtil.GetUtcTimeStampFromRemainSeconds(7200);
        Assert.Equal("02:00", DateUtil.GetRemainTimeByDueSeconds(due));
        Assert.Equal(DateUtil.GetUtcTimeStamp() + 3600, DateUtil.GetLocalTimeStamp(DateUtil.LocalNow));
        Clock.Zone = TimeZoneInfo.Local;
    }

    /// <summary>
    /// Names must match in case, and a list such as Orange,Yellow is refused although Enum.TryParse
    /// would combine the two.
    /// </summary>
    [Theory]
    [InlineData("Green", Enum_BlockColor.Green)]
    [InlineData("3", Enum_BlockColor.Green)]
    [InlineData("green", Enum_BlockColor.None)]
    [InlineData("Orange,Yellow", Enum_BlockColor.None)]
    [InlineData("", Enum_BlockColor.None)]
    public void A_name_or_a_number_gives_a_value(string text, Enum_BlockColor value) =>
        Assert.Equal(value, DStringUtil.TryParseEnum(text, Enum_BlockColor.None));

    [Fact]
    public void Weights_count_as_the_tables_expect()
    {
        Assert.Equal(2, DCollectionUtil.GetWeightRandomIndex([0, 0, 5]));
        Assert.Equal(2, DCollectionUtil.GetWeightRandomIndex([0, 0]));   // nothing to pick
        var counts = new int[2];
        for (int i = 0; i < 4000; i++) counts[DCollectionUtil.GetWeightRandomIndex([1, 1])]++;
        // With 4000 picks about 2667 are expected at index 0; an even split would give about 2000
        // and fail.
        Assert.InRange(counts[0], 2500, 2850);   // two of three
    }
}
