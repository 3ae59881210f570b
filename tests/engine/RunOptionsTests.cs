/*
 * Feeds wrong command lines, split at spaces, to RunOptions.Parse and checks that the exception's
 * message names the option, the missing file or an example of the right form.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class RunOptionsTests
{
    [Theory]
    [InlineData("--frams 3", "--frams")]
    [InlineData("--frames many", "--frames")]
    [InlineData("--size 640", "640x1136")]
    [InlineData("--seed", "--seed")]
    [InlineData("--board missing.txt", "missing.txt")]
    public void A_wrong_option_is_reported_in_one_line(string line, string expected)
    {
        var board = new OwnOption("--board", "", NamesFile: true);
        Assert.Contains(expected, Assert.Throws<ArgumentException>(() => RunOptions.Parse(line.Split(' '), board)).Message);
    }
}
