using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>A player test that collects opened links in a list and can simulate SDK failures.</summary>
public abstract class PublisherTest : PlayerTest
{
    protected List<string> Links { get; } = [];

    protected static DQuibServiceProxy Proxy => DQuibServiceProxy.Instance;

    /// <summary>All texts of a popup or panel.</summary>
    protected static string Words(Component shown) => string.Join(" | ", shown.GetAllBelow<TextBlock>().Select(text => text.Text));

    protected static void UntilShown(string words, float seconds = 10) =>
        Until(() => Find.All<TextBlock>().Exists(text => text.Text.Contains(words, StringComparison.Ordinal)), seconds);

    protected void Start(params string[] troubles)
    {
        StartGame();
        KeepLinks();
        foreach (string trouble in troubles) Sdk!.Troubles.Set(trouble);
        SkipMovie();
    }

    protected void KeepLinks() => Publisher.OpenLink = link =>
    {
        Links.Add(link);
        return true;
    };

    protected void EnterLobby(string name = "Mila")
    {
        EnterAsNewPlayer(name);
        UntilInLobby();
    }

    protected static void UntilInLobby()
    {
        LocalStorage.ToggleNoMoreViewRanking(true);
        Until(() => IsInLobby && Find.ByName("TopUI") != null);
        Loop.Advance(60);
    }

    /// <summary>Ends the game and continues with an empty data folder, against the same server.</summary>
    protected void SwitchDevice()
    {
        EndGame();
        Storage.Use(Path.Combine(Data, Path.GetRandomFileName()));
    }

    protected static void PressOption(string button)
    {
        PopupManager.CloseAllPopup();
        Tap("TopUI", "Option");
        Tap("OptionPopup", button);
    }
}
