using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using SkiaSharp;
using Vorna.Engine;
using Vorna.Server;

namespace Vorna.Tests;

/// <summary>Starts the engine's loop for one test and ends it afterwards. The clock moves only with <see cref="Loop.Advance"/>.</summary>
[Collection("engine")]
public abstract class EngineTest : IDisposable
{
    protected readonly List<string> Recorded = [];
    protected readonly string Data = Directory.CreateTempSubdirectory("vorna").FullName;

    /// <summary>The server's tables. Tests take prices, rewards and targets from here, so that tuning breaks none of them.</summary>
    private protected static Rules Rules => field ??= new();

    protected const int CoinReward = 10001, RubyReward = 10002;

    protected static int AtStart(int reward) => Rules.Start.Where(gift => gift.RewardId == reward).Sum(gift => gift.Amount);
    protected static int InPresent(int reward) => Rules.Present.Where(gift => gift.RewardId == reward).Sum(gift => gift.Amount);
    protected static int PriceOfBooster(int product) => Rules.Boosters.Single(booster => booster.ProductId == product).Price;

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
        string[] values = key.Groups[2].Success ? [.. key.Groups[2].Value.Split(", ").Select(Words)] : [];
        return StringDescriptor.GetString(key.Groups[1].Value, values);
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

    /// <summary>Steps frames until the condition holds.</summary>
    protected static void Until(Func<bool> condition, float seconds = 60, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        for (int frame = 0; !condition(); frame++)
        {
            if (frame >= seconds * 60)
            {
                string open = string.Join(", ", PopupManager.ActivePopupList.Select(popup => popup.PopupName));
                Assert.Fail($"This didn't come within {seconds} s: {awaited}. In {Scenes.Active}, open are: {open}");
            }
            Loop.Advance(1);
        }
    }

    /// <summary>The colour at a point of the screen, counted from the upper left corner.</summary>
    protected static Color Pixel(float x, float y)
    {
        using var image = Screen.Capture();
        using var bitmap = SKBitmap.FromImage(image);
        return Color.From(bitmap.GetPixel((int)x, (int)y));
    }

    /// <summary>The colour where a point of the world shows.</summary>
    protected static Color Pixel(Vector2 world)
    {
        var at = Camera.Main!.WorldToScreen(new Vector3(world, 0));
        return Pixel(at.X, Screen.Height - at.Y);
    }

    public virtual void Dispose()
    {
        Loop.Close();
        Directory.Delete(Data, recursive: true);
        GC.SuppressFinalize(this);
        LogWatch.Check();   // the last hooks may fail too
    }
}
