/*
 * Opens the language popup with the confirm style off, after setting the release phase.
 */
namespace Vorna.Gallery;

public sealed class FirstLanguagePage : GamePopupPage
{
    public override string About => "the choice of language at the first start";

    protected override void Open()
    {
        DVornaConfig.servicePhase = Phase.ReleasePhase;
        DLanguagePopup.Address.Open()!.SetConfirmStyle(false);
    }
}
