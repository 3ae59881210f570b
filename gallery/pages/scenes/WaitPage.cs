/*
 * Sets the language, draws a frame and prepares the resource system before it starts the loading
 * indicator, which is looked up even while inactive.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class WaitPage : Page
{
    public override string About => "a server that doesn't answer: seen after three seconds";

    public override void Show(RectTransform ground)
    {
        OptionData.LanguageType = GamePopupPage.AskedLanguage;
        Kit.Frame(ground, "Please wait");
        ResourceSystem.InitailizeSceneLoad();
        Find.First<DLoadingIndicatorView>(inactive: true)!.CheckIndicator(0, null);
    }
}
