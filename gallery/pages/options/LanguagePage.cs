/*
 * Opens the language popup with the confirm style on; the phase is set first, so it applies from
 * the start.
 */
namespace Vorna.Gallery;

public sealed class LanguagePage : GamePopupPage
{
    public override string About => "the choice of language, as from the options";

    protected override void Open()
    {
        DVornaConfig.servicePhase = Phase.SandboxPhase;   // the sandbox offers all languages
        DLanguagePopup.Address.Open()!.SetConfirmStyle(true);
    }
}
