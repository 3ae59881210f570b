/*
 * Tests the message codec over all registered classes and at its edges: lengths, wrong ids, cut or
 * damaged input, oversized counts and frames. The broad tests take their objects from
 * ProtocolMessages with a fixed seed, so a failure can be repeated. The others use small hand-made
 * input whose lengths can be counted.
 */
using Vorna.Protocol;
using XDR;
using XDR.Translator;

namespace Vorna.Tests;

public class MessageTests
{
    [Fact]
    public void Every_class_reads_back_what_it_wrote()
    {
        var random = new Random(7);
        // The loops below only see registered classes, so the number is fixed here to notice one
        // that drops out.
        Assert.Equal(413, MessageClass.All.Count);
        foreach (var type in MessageClass.All)
        {
            var message = ProtocolMessages.Filled(type, random);
            byte[] bytes = MessageWriter.Bytes(message);
            Assert.Equal(bytes.Length, message.GetLength());
            // GetLength includes the four bytes of the id, GetMessageLength doesn't.
            Assert.Equal(bytes.Length - 4, Serializer.GetMessageLength(message));

            // Reading into a filled object must replace all of its contents.
            var again = ProtocolMessages.Filled(type, random);
            var reader = new MessageReader(bytes);
            again.Load(reader);
            Assert.Equal(0, reader.Remaining);
            Assert.Equal(bytes, MessageWriter.Bytes(again));
        }
    }

    [Fact]
    public void Another_messages_id_is_refused_before_anything_changes()
    {
        var message = new VORNA_REQ_PlayStage { boosterShopId = 3 };
        var failure = Assert.Throws<XDRException>(() => message.Load(new MessageReader(MessageWriter.Bytes(new VORNA_REQ_PauseStage()))));
        Assert.Equal("VORNA_REQ_PlayStage.Load() - Invalid message identifier", failure.Message);
        // The id is checked before the first field is read, so the object keeps its 3.
        Assert.Equal(3, message.boosterShopId);
    }

    [Fact]
    public void A_record_is_itself_again_after_a_failure()
    {
        var reward = new VORNA_ST_Reward();
        Assert.Throws<EndOfStreamException>(() => Serializer.LoadMessage(new MessageReader([0, 0, 0]), reward));
        Assert.False(reward.GetSubMessageFlag());
        // 24 is the id, four ints and the length of an unset text, 4 bytes each. The id counts
        // because the failed load has reset the flag.
        Assert.Equal(24, reward.GetLength());
    }

    [Fact]
    public void Counts_are_checked_before_allocating()
    {
        // Both inputs announce 0x7FFFFFFF items. A text takes the two bytes that are there, while
        // a list with only four bytes left must fail.
        byte[] text = [0x00, 0x39, 0x5B, 0x4A, 0x7F, 0xFF, 0xFF, 0xFF, 0x61, 0x62];
        var nickname = new VORNA_RES_ChangeNickname();
        nickname.Load(new MessageReader(text));
        Assert.Equal("ab", nickname.nickname);

        byte[] list = [0x01, 0x99, 0xF0, 0xEA, 0x7F, 0xFF, 0xFF, 0xFF, 0, 0, 0, 1];
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<EndOfStreamException>(() => new VORNA_RES_EnterTutorialLobby().Load(new MessageReader(list)));
        // The limit leaves room for the message and the exception, but not for a list of the
        // announced size.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
    }

    [Fact]
    public void Broken_bytes_only_ever_fail_to_load()
    {
        var random = new Random(11);
        foreach (var type in MessageClass.All)
        {
            byte[] whole = MessageWriter.Bytes(ProtocolMessages.Filled(type, random));
            for (int i = 0; i < 20; i++)
            {
                // The upper bound of Next is exclusive, so the + 1 also allows the whole message.
                byte[] bytes = whole[..random.Next(whole.Length + 1)];
                // Changes up to three bytes but spares the id, since a wrong one would end the
                // load at once. Four bytes or fewer leave nothing to change.
                for (int flips = random.Next(4); flips > 0 && bytes.Length > 4; flips--)
                    bytes[random.Next(4, bytes.Length)] = (byte)random.Next(256);
                try
                {
                    // Loading may also succeed; the test fails only on another kind of exception.
                    type.Create().Load(new MessageReader(bytes));
                }
                catch (Exception failure) when (failure is EndOfStreamException or XDRException or ArgumentException)
                {
                }
            }
        }
    }

    [Fact]
    public void A_frame_limits_the_reader()
    {
        var writer = new MessageWriter();
        writer.SaveFrame(new VORNA_RES_ChangeNickname { nickname = "ab" });
        writer.SaveFrame(new VORNA_PUSH_FriendInfo());
        var reader = new MessageReader(writer.ToArray());
        using (reader.Enter(Serializer.LoadInt(reader)))
        {
            reader.Take(4);
            // The first frame holds 4 + 4 + 2 = 10 bytes. After 4 are taken, 6 remain, so taking 7
            // fails although the next frame follows.
            Assert.Throws<EndOfStreamException>(() => reader.Take(7));
        }
        // Leaving the frame skips its unread bytes, so the next int is the second length: 4 for
        // the id and 1 for the bool.
        Assert.Equal(5, Serializer.LoadInt(reader));
        Assert.Equal(VORNA_PUSH_FriendInfo.nMsgID, reader.PeekInt());
    }

    [Fact]
    public void Numbers_follow_the_order_of_declaration()
    {
        // A member without its own number gets one more than the member before it, so an insertion
        // further up would shift these values.
        Assert.Equal(10043, (int)VORNA_ENUM_Mission.INGAME_COIN_GET_CHARACTER);
        Assert.Equal(10090, (int)VORNA_ENUM_Mission.INGAME_TOTAL_THEME_STEPBLOCK_DUSTYMATCH);
        Assert.Equal(20026, (int)VORNA_ENUM_Mission.META_GAME_LOGIN);
        Assert.Equal(-9996, (int)VORNA_ENUM_ErrCode.ERR_REQUEST_DECRYPT_FAIL);
        Assert.Equal(20065, (int)VORNA_ENUM_ErrCode.ERR_MAX_CHARACTER_LEVEL);
        Assert.Equal(90011, (int)VORNA_ENUM_ErrCode.ERR_GAMEFRIEND_ALREADY_FRIEND);
    }
}
