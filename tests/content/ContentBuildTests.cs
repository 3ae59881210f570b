/*
 * Runs the content tool as a separate process on a small source folder and checks its exit code,
 * its printed lines and the bundles it writes. The constructor writes a minimal set of sources
 * that builds without mistakes; each test then adds or overwrites files with Write, calls Build
 * and reads the results through Served or the printed text. Since every test instance has its own
 * temporary folder and cache, a first build starts from nothing, and a second one in the same test
 * shows what is reused. Passing --client adds checks against the classes of an assembly.
 */
using System.Diagnostics;
using System.Numerics;
using System.Text.RegularExpressions;
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>Builds a small content folder with the real tool.</summary>
[Collection("engine")]
public sealed class ContentBuildTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("vorna-content").FullName;
    string Source => Path.Combine(_folder, "source");
    string Output => Path.Combine(_folder, "built");

    public ContentBuildTests()
    {
        Write("fonts/letters.txt", "");
        Write("bundles.txt", "texts  table");
        // This lands beside the source folder, not in it, and stays empty until the test of names
        // in code fills it.
        Write("../client/Code.cs", "");
        Write("texts/StringTable.csv", "Key,EN");
        Write("drawings/palette.json", """{ "Red": { "base": "#FF0000" }, "Blue": { "base": "#0000FF" } }""");
        Write("drawings/slices/ui.json", """{ "ui/box": { "left": 3, "top": 4, "right": 5, "bottom": 6 } }""");
        Write("drawings/ui/box.svg", Square("#00FF00", 20));
        // The {base} in the fill is left for the tool to replace with each palette colour, which
        // makes one drawing serve for red and blue.
        Write("drawings/block.svg", Square("{base}", 10));
        // The {colour} line gives one sprite per palette entry, here Block_Red and Block_Blue.
        // With unit 5, the 10 pixel drawing measures 2 by 2 units.
        Write("drawings/atlases/all.txt", """
            atlas UI built-in
              ui/**
            atlas Blocks
              Block_{colour}  block  {colour}  pivot 0.5 0  unit 5
            """);
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    static string Square(string colour, int size) => $"""
        <svg xmlns="http://www.w3.org/2000/svg" width="{size}" height="{size}">
          <rect width="{size}" height="{size}" fill="{colour}"/>
        </svg>
        """;

    void Write(string file, string text)
    {
        string path = Path.Combine(Source, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    (int Code, string Said) Build(params string[] options)
    {
        string tool = Path.Combine(AppContext.BaseDirectory, "Vorna.Content.dll"), cache = Path.Combine(_folder, "finished");
        var start = new ProcessStartInfo("dotnet", [tool, "build", Source, Output, "--finished", cache, .. options])
        {
            RedirectStandardOutput = true,
        };
#pragma warning disable RS0030 // starts the tool under test; the path doesn't come from data
        using var process = Process.Start(start)!;
#pragma warning restore RS0030
        // Reading to the end comes before waiting: a tool blocked on a full output pipe would
        // otherwise never exit.
        string said = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, said);
    }

    Bundle Served(string name) => Bundle.Open(Path.Combine(Output, "server/Android/AssetBundles", name))!;

    [Fact]
    public void Drawings_become_sprites_with_their_colours_and_measures()
    {
        Assert.Equal((0, true), (Build() is var (code, said) ? code : 1, said.Contains("made")));

        var atlas = Served("blocks").Load<SpriteAtlas>("Blocks")!;
        var blue = atlas.Get("Block_Blue")!;
        Assert.Equal(new Vector2(2, 2), blue.Size);
        Assert.Equal(new Vector2(0.5f, 0), blue.Pivot);
        Assert.Equal(10, blue.PointSize.X);
        using var pixels = blue.Texture.Image!.PeekPixels();
        Assert.Equal(SkiaSharp.SKColors.Blue, pixels.GetPixelColor((int)blue.Area.X, (int)blue.Area.Y));
        // The pixel just outside the sprite's area must carry its colour too, or sampling at the
        // edge would blend in whatever lies there.
        Assert.Equal(SkiaSharp.SKColors.Blue, pixels.GetPixelColor((int)blue.Area.X - 1, (int)blue.Area.Y - 1));   // no gap at a hard edge

        Sprite Box() => Bundle.Open(Path.Combine(Output, ContentFolder.BuiltIn))!.Load<Sprite>("ui/box")!;
        var plain = Box();
        Screen.IsHighResolution = true;
        var fine = Box();
        // The switch is static, so it is put back before later tests see it.
        Screen.IsHighResolution = false;
        Assert.Equal(new Border(3, 4, 5, 6), plain.Border);
        // The fine picture has twice the pixels each way, so its border doubles from 3, 4, 5, 6 to
        // 6, 8, 10, 12, while the size in points stays the same.
        Assert.Equal(new Border(6, 8, 10, 12), fine.Border);
        Assert.Equal(plain.PointSize, fine.PointSize);
        Assert.Equal(["blocks", "blocks.fine", "table"],
            Served("Android").Load<BundleManifest>("AssetBundleManifest")!.Bundles.Order());
    }

    [Fact]
    public void Only_what_changed_is_built_anew_and_gets_a_new_version()
    {
        Build();
        Assert.Equal((0, ""), Build());
        string before = File.ReadAllText(Path.Combine(Output, "server/Android/versions.json"));

        Write("texts/StringTable.csv", "Key,EN,KO");
        Assert.StartsWith("Content: 1 assets made", Build().Said);
        string after = File.ReadAllText(Path.Combine(Output, "server/Android/versions.json"));
        // Splitting at a text gives one piece more than it occurs, hence the minus one. Three
        // bundles start at version 100; after the table changes, two stay at 100 and one is at
        // 101.
        Assert.Equal((3, 0), (before.Split("\"version\": 100").Length - 1, before.Split("\"version\": 101").Length - 1));
        Assert.Equal((2, 1), (after.Split("\"version\": 100").Length - 1, after.Split("\"version\": 101").Length - 1));
    }

    /// <summary>
    /// Each case is a file, its faulty text and the line the error must name, counted from 1. In
    /// the recipe, for instance, the note C9x stands in the fourth line, after the instrument, its
    /// tone and the sound.
    /// </summary>
    [Theory]
    [InlineData("drawings/ui/box.svg", "<svg>\n<rect>\n</svg>", 3)]
    [InlineData("drawings/ui/box.svg", "<svg xmlns='http://www.w3.org/2000/svg'>\n<rect fill='url(#gone)'/></svg>", 2)]
    [InlineData("drawings/atlases/all.txt", "atlas UI built-in\n  Box no-such-drawing", 2)]
    [InlineData("drawings/atlases/all.txt", "atlas Blocks\n  Block block Mauve", 2)]
    [InlineData("drawings/atlases/more.txt", "atlas Blocks\n  Block_Red ui/box", 2)]
    [InlineData("sounds/a.recipe", "instrument bell\n  tone 1 fade 1\nsound ring\n  bell : C9x", 4)]
    [InlineData("sounds/cues/cues.txt", "# a bell\nSFX_Bell  no-such-sound", 2)]
    [InlineData("tables/server/items.txt", "1 | Icon_Nothing", 1)]
    [InlineData("texts/picture.bmp", "", 1)]
    [InlineData("homes/nubo/things.rig", "bundle Home\nthing undrawn foot 1 1", 2)]
    public void A_mistake_stops_the_build_and_names_its_place(string file, string text, int line)
    {
        Write(file, text);
        var (code, said) = Build();
        Assert.Equal(1, code);
        Assert.Contains($"{Path.GetFileName(file)}({line}): error", said);
    }

    [Theory]
    [InlineData("tables/ranges/Range_Cut.json", "{ \"Range\": {\n\"InvokeRanges\": [", 2)]
    [InlineData("bundles/Toy_ingame/Scene_Toy.json",
        "{ \"scoreList\": [\n{ \"TimeLineList\": [ { \"TackList\": [ { \"$type\": \"No\" } ] } ] } ] }", 2)]
    [InlineData("bundles/Toy_ingame/Scene_Toy.json", "{ \"scoreList\": [ {} ],\n\"EffectName\": \"Effect_Nothing\" }", 2)]
    public void A_broken_range_or_cut_in_stops_the_build(string file, string text, int line)
    {
        Write(file, text);
        // The assembly that holds DSkill is passed so that the tool can check data against the
        // game's classes.
        var (code, said) = Build("--client", typeof(DSkill).Assembly.Location);
        Assert.Equal(1, code);
        Assert.Contains($"{Path.GetFileName(file)}({line}): error", said);
    }

    [Fact]
    public void A_home_that_the_game_could_not_build_stops_the_build()
    {
        Write("tables/bundle/DioramaTable.json", """{ "dataList": [{ "ResId": "Hut", "Behavior": "Day", "MaxLevel": 1 }] }""");
        Write("tables/bundle/DioramaEnvObjectTable.json", """{ "dataList": [{ "Id": 1, "ResId": "shed" }] }""");
        Write("tables/bundle/DioramaEffectTable.json", """{ "dataList": [] }""");
        Write("bundles/Hut/Day.tree", "tree Main\n  DADance");
        // Cells count from 0, so in a grid of 2 by 2 the object at X 2 lies outside.
        Write("bundles/Hut/Hut_stage.json", """
            { "landData": { "gridSize": { "X": 2, "Y": 2 } }, "cellObjDatas": [{ "objId": 1, "nodeIndex": { "X": 2 } }] }
            """);
        var (code, said) = Build("--client", typeof(DDioramaStage).Assembly.Location);
        Assert.Equal(1, code);
        Assert.All(["Day, line 2: there is no task 'DADance'", "no walkable node", "names nothing", "outside the grid"],
            mistake => Assert.Contains(mistake, said));
    }

    [Fact]
    public void Names_in_the_code_are_checked()
    {
        Write("tables/texts/StringTable/words.txt", "All_Ok\n  en OK\n  ko OK\n  ja OK\n  tw OK\n  th OK");
        Write("bundles.txt", "templates  built-in");
        Write("templates/Shop.xml", "<Rect><CheckedSample _image='#'/><Image/></Rect>");
        // The first two lines must pass: known names, names built from a known beginning, an
        // unrelated text, and one excused by its comment. Each of the seven lines from 3 to 9
        // names something that is not there.
        Write("../client/Code.cs", """
            Show(GetString("All_Ok"), "Block_Red", $"Block_{colour}", "Block_" + colour, Resources.Load<Sprite>("ui/box"), "Other_Thing");
            Store("Block_Count");   // not content
            GetString("Al_Ok");
            Show(isRed ? "Block_Rad" : "");
            Show($"Block_{colour}_Back");
            PlaySound("Bell");
            animator.Play("Idle");
            Resources.Load<Sprite>("ui/circle");
            PopupAddress<CheckedSample> Address = new("Shoop");
            """);
        var (code, said) = Build("--client", typeof(CheckedSample).Assembly.Location);
        Assert.Equal(1, code);
        // The line numbers must come once each and in order, so a doubled or extra report fails as
        // well.
        Assert.Equal("3 4 5 6 7 8 9", string.Join(' ', Regex.Matches(said, @"Code\.cs\((\d+)\): error").Select(match => match.Groups[1])));
    }

    [Fact]
    public void Templates_are_checked_with_the_classes_of_the_client()
    {
        Write("bundles.txt", "texts  built-in\ntemplates  built-in\nscenes  built-in  Scenes");
        Write("tables/texts/StringTable/words.txt", "Ok\n  en OK\n  ko OK\n  ja OK\n  tw OK\n  th OK");
        Write("templates/Button.xml",
            "<Rect><Image Sprite='ui/box'/><CheckedSample Caption='Ok' _image='#'/><ClipPlayer Clips='open'/></Rect>");
        Write("templates/open.clip", "call: 0s Arrive");
        // The template is called button here although its file is Button.xml, so the name is
        // matched without regard to case.
        Write("scenes/Home.xml", "<Scene><Use Template='button' Caption='Ok'/></Scene>");
        string[] client = ["--client", typeof(CheckedSample).Assembly.Location];
        var (code, said) = Build(client);
        Assert.Matches("^Content: .* assets made", said);
        Assert.Equal(0, code);
        Assert.Equal((0, ""), Build(client));

        Write("scenes/Home.xml",
            "<Scene>\n<Use Template='Button' Caption='Yes'/>\n<Object>\n"
            + "<CheckedSample/><SpriteRenderer Sprite='ui/circle'/></Object></Scene>");
        // Renaming the call breaks both sides: Arrive is no longer called by any clip, and Leave
        // has no method to answer it.
        Write("templates/open.clip", "call: 0s Leave");
        for (int i = 0; i < 2; i++)   // also when nothing has changed since
        {
            (code, said) = Build(client);
            string file = Path.Combine(Source, "scenes/Home.xml"), button = Path.Combine(Source, "templates/Button.xml");
            Assert.Equal(1, code);
            Assert.Equal([$"{file}(2): error CONTENT: CheckedSample.Caption: there is no text 'Yes'",
                $"{file}(4): error CONTENT: CheckedSample._image is empty", $"{file}(4): error CONTENT: there is no Sprite 'ui/circle'",
                $"{button}(1): error CONTENT: no clip of Image calls 'Arrive', for which CheckedSample waits",
                $"{button}(1): error CONTENT: the clip 'open' calls 'Leave', which no component of Image has"],
                said.Split(Environment.NewLine, StringSplitOptions.RemoveEmptyEntries).Order());
        }
    }
}

/// <summary>
/// Serves as the client component in the checks above. The tool finds it through the assembly given
/// with --client and learns from its attributes what a template must supply.
/// </summary>
public sealed class CheckedSample : Component
{
    [TextKey] public string Caption = "";
    [Wired] private Image _image = null!;
    /// <summary>
    /// Being nullable, this may stay empty without an error, whereas an empty _image is reported.
    /// </summary>
    [Wired] private Image? _other;
    public bool IsWhole => _image != _other;
    /// <summary>
    /// IsAwaited makes the build demand a clip that calls this method.
    /// </summary>
    [ByName(IsAwaited = true)] private void Arrive() { }
}
