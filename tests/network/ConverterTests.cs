/*
 * Checks how XDRMessageConverter turns wire messages into the models that the game works with.
 * Most checks go through Convert, which first sends the message through the codec with Received,
 * so the converter sees what a real answer would hold, and then insists on the exact model type.
 * Reward skips the codec and calls the reward converter directly. The cases cover type names,
 * order, enum numbers, references between models and attribute texts whose type depends on a kind.
 */
using System.Text.Json;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;
using XDR;

namespace Vorna.Tests;

public class ConverterTests
{
    [Fact]
    public void Every_answer_and_push_becomes_its_model()
    {
        foreach (var type in MessageClass.All)
        {
            var model = XDRMessageConverter.Convert(Received(type.Create()));
            bool reachesTheGame = type.Name.StartsWith("VORNA_RES_") || type.Name.StartsWith("VORNA_PUSH_");
            // Splitting into at most three parts keeps later underscores in the name:
            // VORNA_RES_EnterLobby gives EnterLobby. Messages with other prefixes, such as
            // requests, must convert to null.
            Assert.Equal(reachesTheGame ? type.Name.Split('_', 3)[2] : null, model?.GetType().Name);
        }
    }

    [Fact]
    public void A_new_message_lacks_only_its_texts_and_a_new_model_holds_nothing()
    {
        // A new message already holds its nested messages and lists, otherwise
        // message.reward.rewardAttribute would throw here; its strings are still null. Models
        // start with null even for lists, so the converter has to fill them.
        var message = new VORNA_ST_GiftMail();
        Assert.Equal((null, null), (message.mailAttribute, message.reward.rewardAttribute));
        Assert.Empty(new VORNA_RES_EnterMailLobby().giftMailList);
        Assert.Null(new GiftMail().reward);
        Assert.Null(new EnterMailLobby().giftMailList);
        Assert.Null(new Login().nickname);
    }

    [Fact]
    public void Records_keep_their_order_and_numbers_without_a_name_stay()
    {
        // The keys are deliberately unsorted, so a converter that sorted them would fail. 4711
        // must survive the cast to the enum and back although no name goes with it.
        var items = Convert<GameItemInfo>(new VORNA_PUSH_GameItemInfo
        {
            version = 5,
            itemDict = { [7] = new() { itemType = 1002 }, [3] = new() { itemType = 4711 }, [5] = new() },
        });
        Assert.Equal(5, items.version);
        Assert.Equal([7, 3, 5], items.itemDict.Keys);
        Assert.Equal(VORNA_ENUM_Item.COIN, items.itemDict[7].itemType);
        Assert.Equal(4711, (int)items.itemDict[3].itemType);
    }

    /// <summary>
    /// A number with a known country becomes its code, and another number, even a negative one, is
    /// written out as digits.
    /// </summary>
    [Theory]
    [InlineData(5, "MO")]
    [InlineData(6, "6")]
    [InlineData(-1, "-1")]
    public void The_country_is_a_text(int country, string code) =>
        Assert.Equal(code, Convert<Login>(new VORNA_RES_Login { country = country }).serviceCountryCode);

    [Fact]
    public void The_equipped_character_is_the_first_of_its_id_in_the_list()
    {
        // Two entries share id 7, and the model must point to the first of them, at index 1. It
        // must be the same object as in the list, not an equal copy, so that a change to one shows
        // in the other. An id that is not in the list, such as 8, gives null.
        var push = new VORNA_PUSH_CharacterInfo
        {
            equippedCharacterId = 7,
            characterList = [new() { id = 3 }, new() { id = 7 }, new() { id = 7 }],
        };
        var characters = Convert<CharacterInfo>(push);
        Assert.Same(characters.characterList[1], characters.equippedCharacter);
        push.equippedCharacterId = 8;
        Assert.Null(Convert<CharacterInfo>(push).equippedCharacter);

        // Here the id sits one level deeper, in characterResult, and the match is the whole
        // level-up result. The first entry keeps its default id and must be passed over.
        var clear = new VORNA_RES_ClearStage
        {
            equippedCharacterId = 2,
            characterLevelUpResultList = [new(), new() { canDioramaStepUp = true, characterResult = { id = 2 } }],
        };
        var cleared = Convert<ClearStage>(clear);
        Assert.Same(cleared.characterLevelUpResultList[1], cleared.equippedCharacter);
        Assert.True(cleared.equippedCharacter!.isDioramaLevelUp);
    }

    [Fact]
    public void The_kind_picks_what_an_attribute_text_is_read_as()
    {
        // One text carries fields for several attribute types, so the type that comes out depends
        // on the kind alone and not on what the text contains.
        const string text =
            """{"round":3,"level":4,"isSetClear":true,"missionCategory":1,"message":"hi","character":{"id":9,"gachaSkill":{"id":2}}}""";
        // A kind without an attribute ignores its text, and an empty text gives null even for a
        // kind that has one. A text that is not JSON throws instead of being dropped.
        Assert.Null(Reward(VORNA_ENUM_Reward.ITEM, text));
        Assert.Null(Reward(VORNA_ENUM_Reward.CHARACTER, ""));
        var character = Assert.IsType<CharacterRewardAttribute>(Reward(VORNA_ENUM_Reward.CHARACTER, text)).character!;
        Assert.Equal((9, 2), (character.id, character.gachaSkill.id));
        Assert.ThrowsAny<JsonException>(() => Reward(VORNA_ENUM_Reward.CHARACTER, "no"));

        var mails = Convert<EnterMailLobby>(new VORNA_RES_EnterMailLobby
        {
            friendMailList = [new() { mailType = (int)VORNA_ENUM_Mail.HEART_PRESENT, mailAttribute = text }, new()
            {
                mailType = (int)VORNA_ENUM_Mail.HEART_SHOWOFF, mailAttribute = text,
            }],
            giftMailList = [new() { mailType = (int)VORNA_ENUM_Mail.STAGE_REWARD, mailAttribute = text }, new()
            {
                mailType = (int)VORNA_ENUM_Mail.MISSION_REWARD, mailAttribute = text,
            }],
        });
        Assert.Null(mails.friendMailList[0].mailAttribute);
        Assert.Equal("hi", Assert.IsType<HeartShowOffMailAttribute>(mails.friendMailList[1].mailAttribute).message);
        Assert.Null(mails.giftMailList[0].mailAttribute);
        Assert.True(Assert.IsType<MissionRewardMailAttribute>(mails.giftMailList[1].mailAttribute).isSetClear);

        var events = Convert<EnterEventLobby>(new VORNA_RES_EnterEventLobby
        {
            eventBannerInfoList = [new() { eventType = 1001, eventAttribute = text }, new() { eventType = 1002, eventAttribute = text }],
        }).eventBannerInfoList;
        Assert.Null(events[0].eventBannerAttribute);
        Assert.Equal(3, Assert.IsType<LoginPresenceEventBannerAttribute>(events[1].eventBannerAttribute).round);

        // For this push the flag decides, not a kind: the same text is ignored until
        // isJoinedMissionCollectItem is true.
        Assert.Null(Convert<EventInfo>(new VORNA_PUSH_EventInfo { eventAttribute = """{"eventId":"E1"}""" }).eventAttribute);
        var joined = Convert<EventInfo>(new VORNA_PUSH_EventInfo
        {
            isJoinedMissionCollectItem = true,
            eventAttribute = """{"eventId":"E1"}""",
        });
        Assert.Equal("E1", Assert.IsType<MissionCollectItemEventAttribute>(joined.eventAttribute).eventId);
    }

    private static RewardAttribute? Reward(VORNA_ENUM_Reward kind, string text) =>
        VORNA_ST_RewardConverter.Convert(new VORNA_ST_Reward { rewardType = (int)kind, rewardAttribute = text }).rewardAttribute;

    private static T Convert<T>(IMessage message) => Assert.IsType<T>(XDRMessageConverter.Convert(Received(message)));

    /// <summary>The message after a round trip through the codec, which turns null strings into empty ones.</summary>
    private static IMessage Received(IMessage message)
    {
        // The message is loaded from its own bytes, so the caller gets back the same object with
        // its fields overwritten.
        message.Load(new MessageReader(MessageWriter.Bytes(message)));
        return message;
    }
}
