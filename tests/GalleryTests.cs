/*
 * Opens each gallery page by name, steps the loop and collects warnings in the inherited Recorded
 * list, which must stay empty. The log and GamePopupPage.Words are global, so Dispose unsubscribes
 * and resets them before the base class closes the loop.
 */
using Vorna.Engine;
using Vorna.Gallery;

namespace Vorna.Tests;

public sealed class GalleryTests : EngineTest
{
    public static TheoryData<string> Names => [.. Pages.All.Select(page => page.Name)];

    public GalleryTests() => Log.Written += OnLogged;

    public override void Dispose()
    {
        Log.Written -= OnLogged;
        GamePopupPage.Words = [];
        base.Dispose();
    }

    // Errors fail every test; a page must not log warnings either.
    private void OnLogged(LogEntry entry)
    {
        if (entry.Kind == LogKind.Warning) Recorded.Add(entry.Text);
    }

    [Theory, MemberData(nameof(Names))]
    public void A_page_opens_and_runs_without_a_complaint(string name)
    {
        var page = Pages.Find(name);
        string[] languages = page is GamePopupPage ? ["ko", "ja", "tw", "th", "en"] : ["en"];
        int seconds = page is StageMomentPage ? 5 : 1;   // stage pages begin after the countdown
        foreach (string language in languages)
        {
            GamePopupPage.Words = [language];
            Pages.Open(name);
            // Thirty steps of 1/30 s make a second: 150 frames per language for a stage page, 30
            // for others.
            Loop.Advance(seconds * 30, 1 / 30f);
        }
        Assert.True(Recorded.Count == 0, string.Join('\n', Recorded));
    }
}
