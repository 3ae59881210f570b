using System.Text.RegularExpressions;
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>The engine's frame loop and clocks are global, so tests run one after another.</summary>
[CollectionDefinition("engine", DisableParallelization = true)]
public sealed class EngineCollection;

/// <summary>Starts the engine's loop for one test and ends it afterwards. The clock moves only with <see cref="Loop.Advance"/>.</summary>
[Collection("engine")]
public abstract class EngineTest : IDisposable
{
    protected readonly List<string> Recorded = [];
    protected readonly string Data = Directory.CreateTempSubdirectory("vorna").FullName;

    protected EngineTest()
    {
        SdkLibraries.Choose();
        Loop.Open();
        Storage.Use(Data);
        Clock.SetUtc(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
        Chance.Seed(1);
        Http.ShortestTimeout = 50;
        Screen.Resize(640, 1136);
        DAssetBundleManager.UsesBuildOutput = true;
    }

    /// <summary>Puts the game's texts in place of their keys: "3 | All_Shop_Words_Best" becomes "3 | Best".</summary>
    protected static string Words(string withKeys) => Regex.Replace(withKeys, @"([A-Z]\w*_\w+)(?:\((.*?)\))?", key =>
    {
        string[] values = key.Groups[2].Success ? key.Groups[2].Value.Split(", ") : [];
        return DDataManager.Instance.GameData.StringDescriptorManager.GetString(key.Groups[1].Value, values);
    });

    /// <summary>The texts that are shown below something, from top to bottom.</summary>
    protected static string Read(Component shown) =>
        string.Join(" | ", shown.GetAllBelow<TextBlock>().Where(text => text.IsActive && text.Text != "").Select(text => text.Text));

    /// <summary>Presses the button of that name, or path, and waits until the next one can be pressed.</summary>
    protected static void Press(Component within, string button, float thenWait = 0.75f)
    {
        var buttons = within.GetAllBelow<Button>();
        var pressed = buttons.Find(found => ("/" + found.GameObject.Path).EndsWith("/" + button, StringComparison.Ordinal));
        string others = string.Join(", ", buttons.Select(found => found.GameObject.Name));
        Assert.True(pressed != null, $"{within.GameObject.Name} has no {button}, only {others}.");
        pressed.Click();
        Loop.Advance((int)(thenWait * 60));
    }

    public virtual void Dispose()
    {
        Loop.Close();
        Directory.Delete(Data, recursive: true);
        GC.SuppressFinalize(this);
        LogWatch.Check();   // the last hooks may fail too
    }
}
