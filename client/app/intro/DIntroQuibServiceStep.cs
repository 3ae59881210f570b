namespace Vorna;

/// <summary>Signs the player in with the publisher.</summary>
public sealed class DIntroQuibServiceStep : DIntroStepBase
{
    public override void Initialize(IntroSceneHandler introSceneHandler)
    {
        base.Initialize(introSceneHandler);
        Publisher.StartQuibService(introSceneHandler.ActiveLoginBtn, OnEnd);
    }

    public override void OnComplete()
    {
        OptionData.IsFirstQuibAuth = false;
        OptionData.SaveData();   // so that the language isn't asked for again if the program is killed during the download
    }
}
