using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>A word after the page's name chooses a language: <c>./run gallery lobby th</c>.</summary>
public class LobbyPage : Page
{
    public override string About => "the lobby of a player who has everything";

    public override void Show(RectTransform ground)
    {
        OptionData.LanguageType = GamePopupPage.AskedLanguage;
        MakeUpPlayer();
        MadeUp.Lobby(Camera.Main!);
    }

    protected virtual void MakeUpPlayer() => MadeUp.PlayerWithEverything();
}
