using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Where new players will be led through their first steps. There are no lessons yet: nothing is left to learn, and a lesson
/// that was kept for a moment passes with it.
/// </summary>
public sealed class DTutorialSystem : DSingleton<DTutorialSystem>
{
    private readonly List<(EDRegisterTutorial Type, string Tutorial)> _registered = [];

    /// <summary>Called when the running tutorial ends.</summary>
    public Action? onComplete { get; set; }

    public DLobbyController? LobbyController { get; private set; }

    /// <summary>The practice stage was asked for in the options, and the lobby opens them again after it.</summary>
    public bool IsOptionPopup { get; set; }

    public void RequestPlayPracticeTutorialStage(bool optionPopup) => IsOptionPopup = optionPopup;

    public void InitLobby(DLobbyController controller) => LobbyController = controller;
    public void Initialized() => GameObject.Name = "TutorialSystem";

    /// <summary>Whether something is left that every player has to learn first.</summary>
    public bool CheckEnterTutoral() => false;
    public bool IsTutorialPlay() => false;
    public void FinishTutorial() { }
    public void SetMainCamera(Camera? camera) { }
    public void SetCharacterIds(List<int> characterIds) { }
    public void CheckNecessaryStep() { }

    /// <summary>The character that stands beside the practice board.</summary>
    public SkeletonGraphic? InGameTutorialCharacter { get; set; }
    /// <summary>The stage to guide through; none ends that.</summary>
    public void InitGameController(DInGameController? controller) { }
    public void LoadTurtorial(string resourceName, DTutorialNodeAttribute? attribute = null) { }
    public void LoadStep(int step) { }

    /// <summary>Keeps a lesson for the moment that it fits.</summary>
    public void RegisterTutorial(EDRegisterTutorial registerType, string tutorial)
    {
        if (!_registered.Exists(entry => entry.Tutorial == tutorial)) _registered.Add((registerType, tutorial));
    }

    /// <summary>Takes the first lesson that was kept for this; true if it has begun.</summary>
    public bool CheckLoadTutorial(EDRegisterTutorial registerType)
    {
        int at = _registered.FindIndex(entry => entry.Type == registerType);
        if (at >= 0) _registered.RemoveAt(at);
        return false;
    }

    /// <summary>What this lesson was about has been done.</summary>
    public void CheckTutorialFinish(string resourceName) { }
}
