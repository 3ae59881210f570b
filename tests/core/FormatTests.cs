using System.Text.Json;
using M;

namespace Vorna.Tests;

public sealed class FormatTests
{
    public class Act
    {
        public int Start;
    }

    public sealed class SoundAct : Act
    {
        public string Sound = "";
    }

    public sealed class OtherAct : Act;

    public sealed class Play
    {
        public List<Act> Acts = [];
    }

    [Fact]
    public void A_text_can_name_only_the_classes_that_are_allowed()
    {
        JSON.AllowKinds<Act>(typeof(SoundAct));
        var play = JSON.FromJsonObject<Play>("""{ "Acts": [ { "$type": "SoundAct, AnyModule", "Sound": "bell", "Start": 3, "Unknown": 1 } ] }""");
        Assert.Equal(("bell", 3), (((SoundAct)play.Acts[0]).Sound, play.Acts[0].Start));
        Assert.Equal("bell", ((SoundAct)JSON.FromJsonObject<Play>(JSON.ToJsonObject(play)).Acts[0]).Sound);
        Assert.Throws<JsonException>(() => JSON.FromJsonObject<Play>("""{ "Acts": [ { "$type": "OtherAct, AnyModule" } ] }"""));
    }

    [Fact]
    public void Tables_with_commas()
    {
        var table = new DCSVParser();
        table.Parse("name,count\r\nString,Int\r\n\"one, two\",3\r\nfour,5,surplus\r\n");
        Assert.Equal((2, "one, two", 5), (table.Row, table.GetDataString(0, 0), table.GetDataInt(1, 1)));
        Assert.True(new DCSVParser().Parse("alone"));

        Assert.Equal(["a,b|c", "d|"], MCSVReader.Parse("\"a,b\",c\r\nd,\r\n").resultData.Select(row => string.Join('|', row)));
    }

    [Fact]
    public void A_dictionary_keeps_its_order_when_something_leaves()
    {
        var map = new SerializableDictionary<string, int> { ["a"] = 1, ["b"] = 2, ["c"] = 3 };
        map.Remove("b");
        map["a"] = 9;
        Assert.Equal(3, map["c"]);
        Assert.Equal([KeyValuePair.Create("a", 9), KeyValuePair.Create("c", 3)], map);
    }

    [Fact]
    public void Encrypted_texts_come_back()
    {
        string text = DEncryptManager.EncryptString("장난감 12", "password", DEncryptManager.Enum_EnryptType.AES)!;
        Assert.Equal(text, DEncryptManager.EncryptString("장난감 12", "password", DEncryptManager.Enum_EnryptType.AES));
        Assert.Equal("장난감 12", DEncryptManager.DecryptString(text, "password", DEncryptManager.Enum_EnryptType.AES));
    }
}
