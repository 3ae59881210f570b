/*
 * Pins down the text and file formats that the game reads and writes: JSON with and without type
 * names, dictionaries stored as lists, comma-separated tables and encrypted data. The tests write
 * a value and read it back, or feed in irregular input and compare what survives. The small nested
 * classes exist to be serialized, and their starting values show whether a field was filled or
 * left alone.
 */
using System.Text.Json;
using M;

namespace Vorna.Tests;

public sealed class FormatTests
{
    /// <summary>
    /// This attribute is the list of allowed subclasses: SoundAct is on it and can be named by a
    /// text. OtherAct also derives from Act but has no entry, so naming it throws.
    /// </summary>
    [System.Text.Json.Serialization.JsonDerivedType(typeof(SoundAct))]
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
        // The part of $type after the comma is not checked, so AnyModule need not exist, and the
        // unknown member is skipped.
        var play =
            JSON.FromJsonObject<Play>("""{ "Acts": [ { "$type": "SoundAct, AnyModule", "Sound": "bell", "Start": 3, "Unknown": 1 } ] }""");
        Assert.Equal(("bell", 3), (((SoundAct)play.Acts[0]).Sound, play.Acts[0].Start));
        Assert.Equal("bell", ((SoundAct)JSON.FromJsonObject<Play>(JSON.ToJsonObject(play)).Acts[0]).Sound);
        Assert.Equal("""{"$type":"Play, Vorna.Tests","Acts":[{"$type":"Act, Vorna.Tests","Start":0}]}""",
            JSON.ToJsonObject(new Play { Acts = [new()] }));
        Assert.IsType<Act>(JSON.FromJsonObject<Act>(JSON.ToJsonObject(new Act())));
        Assert.Equal("bell", Assert.IsType<SoundAct>(JSON.FromJsonObject<Act>(JSON.ToJsonObject(play.Acts[0]))).Sound);
        Assert.Throws<JsonException>(() => JSON.FromJsonObject<Play>("""{ "Acts": [ { "$type": "OtherAct, AnyModule" } ] }"""));
    }

    public sealed class Answer
    {
        public int Count = 3;
        public string Name = "kept";
        public List<Answer?> More = [];
        public DayOfWeek Day;
    }

    [Fact]
    public void A_service_may_leave_anything_empty()
    {
        // A null for Count or Name keeps the starting value, a number in quotes is converted, and
        // a null item in a list stays null.
        var answer = JSON.FromJsonEx<Answer>("""{ "Count": null, "Unknown": {}, "More": [ { "Name": null, "Count": "7" }, null ] }""");
        Assert.Equal(3, answer.Count);
        Assert.Equal("kept", answer.Name);
        Assert.Equal(7, answer.More[0]!.Count);
        Assert.Equal("kept", answer.More[0]!.Name);
        Assert.Null(answer.More[1]);

        var members = DObjectUtil.ToDictionary(new { id = 5, share = 0.5, name = "Nubo", none = (string?)null });
        // The member that is null is left out, and the int 5 comes back as a long.
        Assert.Equal([("id", 5L), ("share", 0.5), ("name", "Nubo")], members.Select(member => (member.Key, member.Value)));
    }

    [Fact]
    public void A_service_may_write_things_its_own_way()
    {
        // Member names match in any case, and of two equal names the last wins, so Count is 2.
        var answer = JSON.FromJsonEx<Answer>("""{ "count": 1, "count": 2, "NAME": 12.5, "Day": "friday" }""");
        Assert.Equal(2, answer.Count);
        Assert.Equal("12.5", answer.Name);
        Assert.Equal(DayOfWeek.Friday, answer.Day);
        Assert.Contains("\"Day\":5", JSON.ToJsonEx(answer));
        Assert.Null(JSON.FromJsonEx<Answer>(""));
    }

    [Fact]
    public void A_serializable_dictionary_is_stored_as_two_lists()
    {
        var map = DObjectUtil.Clone(new SerializableDictionary<string, int> { ["a"] = 1 });
        Assert.Equal(1, map["a"]);
        // Overwriting replaces the content instead of merging: a is gone and b is 2.
        JSON.FromJsonOverwrite("""{"KeysList":["b"],"ValuesList":[2]}""", map);
        Assert.Equal((false, 2), (map.ContainsKey("a"), map["b"]));
    }

    [Fact]
    public void Tables_with_commas()
    {
        var table = new DCSVParser();
        // The first line holds the names and the second the types, so four lines give two rows.
        // The surplus cell in the last one does no harm.
        table.Parse("name,count\r\nString,Int\r\n\"one, two\",3\r\nfour,5,surplus\r\n");
        Assert.Equal(2, table.Row);
        Assert.Equal("one, two", table.GetDataString(0, 0));
        Assert.Equal(5, table.GetDataInt(1, 1));
        Assert.True(new DCSVParser().Parse("alone"));

        // A comma within quotes stays in its cell, and the comma after d makes an empty second
        // cell.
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

    [Fact]
    public void A_folder_of_files_is_encrypted_file_by_file()
    {
        Environment.SetEnvironmentVariable("VORNA_encryptKey", "a pass phrase for tests");
        Environment.SetEnvironmentVariable("VORNA_assetBundleIV", "twelvelttrs");
        string folder = Directory.CreateTempSubdirectory().FullName, from = Path.Combine(folder, "from"), to = Path.Combine(folder, "to");
        Directory.CreateDirectory(Path.Combine(from, "below"));
        File.WriteAllBytes(Path.Combine(from, "a"), new byte[16]);
        File.WriteAllBytes(Path.Combine(from, "below", "b"), [1, 2, 3]);
        DEncryptManager.EncryptDataEachFileInThisFolder(from, to);
        // Sixteen bytes grow to 32, since padding adds a whole block when the input already fills
        // its last one.
        Assert.Equal(32, new FileInfo(Path.Combine(to, "a")).Length);
        Assert.Equal([1, 2, 3],
            DEncryptManager.DecryptData(File.ReadAllBytes(Path.Combine(to, "below", "b")), DEncryptManager.Enum_EnryptType.AES)!);
        Directory.Delete(folder, recursive: true);
    }
}
