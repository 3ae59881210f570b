/*
 * Checks the eases as functions from 0 to 1, and curves parsed from text as keys of time and
 * value. An ease written after a key shapes the stretch that leads to it.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class CurveTests
{
    [Fact]
    public void Every_ease_runs_from_0_to_1_without_a_jump()
    {
        // Step is left out because it jumps by design. The others may change by less than 0.06 per
        // thousandth.
        foreach (var ease in Enum.GetValues<Ease>().Where(ease => ease != Ease.Step))
        {
            Assert.Equal(0, ease.At(0));
            Assert.Equal(1, ease.At(1));
            for (int i = 0; i < 1000; i++)
                Assert.True(Math.Abs(ease.At((i + 1) / 1000f) - ease.At(i / 1000f)) < 0.06f, $"{ease} jumps at {i / 1000f}");
        }
        Assert.True(Ease.OutBack.At(0.7f) > 1.05f);
        Assert.True(Ease.InBack.At(0.3f) < -0.05f);
        Assert.True(Ease.OutQuad.At(0.5f) > 0.5f && Ease.InQuad.At(0.5f) < 0.5f);
    }

    /// <summary>
    /// Keys may come in any order: "1 3 , 0 -1" gives 1 at 0.5, halfway from -1 to 3. An ease name
    /// alone is a whole curve.
    /// </summary>
    [Theory]
    [InlineData("0 0, 1 2", -1, 0)]
    [InlineData("0 0, 1 2", 0.25, 0.5)]
    [InlineData("0 0, 1 2", 5, 2)]
    [InlineData("1 3 , 0 -1", 0.5, 1)]
    [InlineData("0 0, 1 1 Step, 2 5", 0.99, 0)]
    [InlineData("0 0, 1 1 Step, 2 5", 1, 1)]
    [InlineData("0 0, 1 1 Smooth", 0.5, 0.5)]
    [InlineData("0 0 Smooth 1, 1 1 Smooth 1", 0.25, 0.25)]
    [InlineData("InQuad", 0.5, 0.25)]
    [InlineData("0.5 7", 0, 7)]
    public void Goes_through_its_keys_and_holds_beyond_them(string text, float time, float value) =>
        Assert.Equal(value, Curve.Parse(text).At(time), 4);

    [Theory]
    [InlineData("")]
    [InlineData("0")]
    [InlineData("0 x")]
    [InlineData("0 1 Sideways")]
    public void Refuses_an_invalid_curve(string text) => Assert.Throws<FormatException>(() => Curve.Parse(text));
}
