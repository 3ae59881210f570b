namespace Vorna;

/// <summary>Signs the player in with the publisher.</summary>
public sealed class DIntroQuibServiceStep : DIntroStepBase
{
    public override void Initialize(IntroSceneHandler introSceneHandler)
    {
        base.Initialize(introSceneHandler);
        QuibService.StartQuibService(introSceneHandler.ActiveLoginBtn, OnEnd);
    }

    public override void OnComplete()
    {
        OptionData.IsFirstQuibAuth = false;
        OptionData.SaveData();   // who ends the program roughly in the download isn't asked for the language again
    }
}
