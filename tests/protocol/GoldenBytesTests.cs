/*
 * Pairs messages with the exact bytes they must become. The single test saves each message and
 * compares the bytes, then loads the expected bytes into a fresh object of the same class and
 * saves that one too. The second half shows that the reader finds each value where the writer puts
 * it, without comparing objects field by field.
 */
using Vorna.Protocol;
using XDR;

namespace Vorna.Tests;

/// <summary>
/// Checks the encoding byte for byte. Client and local server share one codec, so its bugs would cancel out; only these bytes show that
/// another server would understand us.
/// </summary>
public class GoldenBytesTests
{
    /// <summary>
    /// A message starts with its four-byte id; numbers are big-endian, unset fields are written as
    /// zeros, and lists, maps and texts are preceded by their count. For texts this counts UTF-8
    /// bytes: "é日" has 5, C3A9 and E697A5. Records inside a message have no id: the reward under
    /// key 7 is just 00000001 00000002.
    /// </summary>
    public static TheoryData<IMessage, string> Messages => new()
    {
        { new VORNA_REQ_Header(), "0A89345A 0000000000000000 00000000 0000000000000000" },
        { new VORNA_RES_Header { errCode = -2 }, "07674A2A 00000000 FFFFFFFE 00000000" },
        {
            new VORNA_REQ_PlayStage { boosterShopId = 1, boosterProductIdList = [10, 11], eventIdList = ["E1"] },
            "001EDEDA 00000001 00000002 0000000A 0000000B 00000001 00000002 4531"
        },
        { new VORNA_ST_Reward { rewardId = 7, rewardAmount = 100, idValue = 1002, rewardAttribute = "abc" },
            "09EF499A 00000007 00000000 00000064 000003EA 00000003 616263" },
        { new VORNA_RES_ChangeNickname { nickname = "é日" }, "00395B4A 00000005 C3A9 E697A5" },
        { new VORNA_PUSH_FriendInfo { isInvited = true }, "0973D45A 01" },
        { new VORNA_PUSH_AchieveBestScoreNotify { bestScore = -2 }, "0CBD166A FFFFFFFFFFFFFFFE" },
        { new VORNA_REQ_EnterLobby { versionDict = { [0x054FD93A] = 5, [1] = -1 } },
            "0312581A 00000002 054FD93A 0000000000000005 00000001 FFFFFFFFFFFFFFFF" },
        { new VORNA_PUSH_GameContentsSetInfo { version = 1, contentsSetDict = { ["a"] = "b" } },
            "0F3593DA 0000000000000001 00000001 00000001 61 00000001 62" },
        { new VORNA_PUSH_GameRewardInfo { rewardDict = { [7] = new() { rewardType = 1, idValue = 2 } } },
            "0CF8ABFA 0000000000000000 00000001 00000007 00000001 00000002" },
        { new VORNA_RES_CharacterGachaRatio { itemList = [new() { ratio = 1.5, reward = { rewardId = 3 } }] },
            "034211EA 00000001 00000000 00000000 3FF8000000000000 00000003 00000000 00000000 00000000 00000000" },
    };

    [Theory]
    [MemberData(nameof(Messages))]
    public void Bytes(IMessage message, string hex)
    {
        // FromHexString rejects spaces, which are in the table only to separate the fields.
        byte[] expected = Convert.FromHexString(hex.Replace(" ", ""));
        var writer = new MessageWriter();
        message.Save(writer);
        Assert.Equal(Convert.ToHexString(expected), Convert.ToHexString(writer.Written.Span));

        var again = ProtocolMessages.New(message.GetName());
        again.Load(new MessageReader(expected));
        // The writer is used a second time and must be emptied, or the first result would still
        // stand before the second.
        writer.Clear();
        again.Save(writer);
        Assert.Equal(Convert.ToHexString(expected), Convert.ToHexString(writer.Written.Span));
    }
}
