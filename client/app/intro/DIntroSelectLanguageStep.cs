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
        QuibService.UserInflowIndex(VORNA_ENUM_GameFlow.LANG_SEL_S);
        var popup = (DLanguagePopup)DPopupManager.Instance.OpenPopup("LanguagePopup", null, null, OnClose, 10, "Prefabs/UI/Popup/");
        popup.SetConfirmStyle(false);
    }

    private void OnClose()
    {
        QuibService.UserInflowIndex(VORNA_ENUM_GameFlow.LANG_SEL_E);
        OnEnd();
    }
}
