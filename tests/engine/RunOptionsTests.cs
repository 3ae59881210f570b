using Vorna.Engine;

namespace Vorna.Tests;

public sealed class RunOptionsTests
{
    [Theory]
    [InlineData("--frams 3", "--frams")]
    [InlineData("--frames many", "--frames")]
    [InlineData("--size 640", "640x1136")]
    [InlineData("--seed", "--seed")]
    [InlineData("--board no/such/file", "no/such/file")]
    public void A_mistake_is_told_in_a_line(string line, string told) =>
        Assert.Contains(told, Assert.Throws<ArgumentException>(() => RunOptions.Parse(line.Split(' '), "--board")).Message);
}
