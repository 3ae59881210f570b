/*
 * Checks how DServerSelecterInfo.Chosen reads a developer's choice of server from environment
 * variables: a number counts from 1 in the list, an address is taken as it is, and an empty, zero
 * or too large choice gives null.
 */
namespace Vorna.Tests;

public sealed class ServerChoiceTests : EngineTest
{
    [Theory]
    [InlineData("", null)]
    [InlineData("0", null)]   // the publisher's
    [InlineData("2", "https://two/v1_0")]
    [InlineData("3", null)]
    [InlineData("http://127.0.0.1:8187/v1_0", "http://127.0.0.1:8187/v1_0")]
    public void A_developer_chooses_by_number_or_address(string choice, string? address)
    {
        Environment.SetEnvironmentVariable("VORNA_gameServers", "http://one/v1_0 https://two/v1_0");
        Environment.SetEnvironmentVariable("VORNA_gameServer", choice);
        Assert.Equal(address, DServerSelecterInfo.Chosen);
        // The variable belongs to the whole process and would otherwise reach later tests.
        Environment.SetEnvironmentVariable("VORNA_gameServer", null);
    }
}
