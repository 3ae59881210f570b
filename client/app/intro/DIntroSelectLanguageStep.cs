/*
 * Opens the language popup and ends when it closes. Players whose first sign-in is already
 * recorded in the options skip it.
 */
using Vorna.Protocol;

namespace Vorna;

/// <summary>Asks new players for their language.</summary>
public sealed class DIntroSelectLanguageStep : DIntroStepBase
{
    public override void Initialize(IntroSceneHandler introSceneHandler)
    {
        base.Initialize(introSceneHandler);
        if (!OptionData.IsFirstQuibAuth)
        {
            OnEnd();
            return;
        }
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.LANG_SEL_S);
        // When no popup opens there is no close event either, so OnClose is called directly to
        // keep the start-up moving.
        if (DLanguagePopup.Address.Open(onClose: OnClose) is { } popup) popup.SetConfirmStyle(false);
        else OnClose();
    }

    private void OnClose()
    {
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.LANG_SEL_E);
        OnEnd();
    }
}
