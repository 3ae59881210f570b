/*
 * Loads the loading scene beside the gallery and starts its tip panel once the scene is there. A
 * routine does the waiting, and the virtual Begin lets StageLoadingPage use the same path with
 * other content.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>The loading screen with nothing behind it.</summary>
public class LoadingPage : Page
{
    public override string About => "the loading screen before the lobby, with a tip";

    public override void Show(RectTransform ground)
    {
        OptionData.LanguageType = GamePopupPage.AskedLanguage;
        MadeUp.Player();
        Scenes.LoadBeside(VornaSceneName.Loading);
        Routines.Start(Begin());
    }

    private IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => Scenes.IsLoaded(VornaSceneName.Loading));
        // The panels are looked up after the wait, and even if inactive, because a scene may keep
        // them hidden.
        Begin(Find.First<DLoadingTipPanel>(inactive: true)!, Find.First<DAppearCharacterPanel>(inactive: true)!);
    }

    protected virtual void Begin(DLoadingTipPanel tip, DAppearCharacterPanel characters) => tip.Initialize(VornaSceneName.Lobby);
}
