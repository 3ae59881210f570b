using Vorna.Engine;

namespace Vorna;

/// <summary>Leads new players through their first steps.</summary>
public sealed class DTutorialSystem : DSingleton<DTutorialSystem>
{
    /// <summary>Called when the running tutorial ends.</summary>
    public Action? onComplete { get; set; }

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
    public void LoadStep(int step) { }
}
