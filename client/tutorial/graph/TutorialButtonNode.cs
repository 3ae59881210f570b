using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Points at a button, lifts it over the dim, and advances when it is pressed.</summary>
public sealed class TutorialButtonNode : TutorialBaseNode
{
    public enum EDTutorialButtonTargetType { Popup, Scene, BubbleBlock }

    /// <summary>No dim, one that ends with the node, or one that stays for the next node.</summary>
    public enum EDTutorialBlindType { None, Once, Keep }

    private const float SearchSeconds = 0.5f;

    /// <summary>The guide ends when its button is missing for this long; otherwise the dim would block the game for good.</summary>
    private const float TimeoutSeconds = 4;

    public EDTutorialButtonTargetType TargetType;
    public EDTutorialArrowDirect ArrowDirect = EDTutorialArrowDirect.Top;

    /// <summary>A popup or an object of the scene, and the button anywhere below it.</summary>
    public string TargetParent = "", TargetObject = "";
    public Vector3 Offset = DTutorialSystemUI.BelowMiddle;
    public EDTutorialBlindType BlindType;

    private Button? _selectButton;
    private LiftedButton? _lifted;
    private float _elapseTime, _missingTime;

    // Another popup, such as an error message, lies over the button. Below the dim the player could not close it.
    private bool IsCovered => FrontPopup is { } front && front.PopupName != TargetParent
        && (TargetType != EDTutorialButtonTargetType.Popup || PopupManager.IsOpenedPopup(TargetParent));

    protected override void OnEnterState()
    {
        _missingTime = 0;
        TutorialSystem.SetFingerActive(false);
        TutorialSystem.SetBlindKeep(BlindType != EDTutorialBlindType.None);
        if (!IsCovered) Search();
    }

    public override void UpdateNode(float delta)
    {
        bool isCovered = IsCovered;
        TutorialSystem.SetBlindKeep(BlindType != EDTutorialBlindType.None && !isCovered);
        if (_selectButton != null && (isCovered || !CanPress(_selectButton))) Release();
        if (_selectButton != null || isCovered) return;

        _elapseTime += delta;
        _missingTime += delta;
        if (_missingTime > TimeoutSeconds)
        {
            Log.Message($"The guide ends without its button {TargetParent}/{TargetObject}.");
            TutorialSystem.FinishTutorial();
        }
        else if (_elapseTime > SearchSeconds)
        {
            _elapseTime = 0;
            Search();
        }
    }

    private static bool CanPress(Button button) => button.Alive() is { IsActive: true, Interactable: true };

    private void Search()
    {
        var parent = TargetType switch
        {
            EDTutorialButtonTargetType.Popup =>
                PopupManager.GetActivePopup(TargetParent) is { IsOpenComplete: true } popup ? popup.GameObject : null,
            EDTutorialButtonTargetType.Scene => Find.ByName(TargetParent),
            _ => null
        };
        var button = TargetObject == ""
            ? parent?.Get<Button>()
            : parent?.GetAllBelow<Button>(inactive: true).Find(known => known.GameObject.Name == TargetObject);
        if (button == null || !CanPress(button)) return;
        SetButton(button);
        TutorialSystem.PointAt(button.Transform, ArrowDirect, offset: Offset);
    }

    private void SetButton(Button button)
    {
        (_selectButton, _missingTime) = (button, 0);
        _lifted = new LiftedButton(button, MoveNext);
        if (button.GameObject.Name != "characterChangeButton" || Find.ByName("Lobby_MyToySet") is not { } set)
            return;
        DDimOverController.ReturnDimOverObjects();
        DDimOverController.SetDimOverObjects([set], TutorialSystem.Dim.Transform);
    }

    public override void OnExit()
    {
        if (_selectButton.Alive() is { } button) InvokeButtonContent(button.GameObject.Name);
        Release();
        if (BlindType != EDTutorialBlindType.Keep) TutorialSystem.SetBlindKeep(false);
    }

    // Runs before the button's own action, which follows the click a moment later.
    private static void InvokeButtonContent(string buttonName)
    {
        if (buttonName == "rightQuestButton") TutorialSystem.LobbyController.Alive()?.LobbyUI.SetEnableMoveDioramaView(true);
    }

    public override void Release()
    {
        TutorialSystem.SetFingerActive(false);
        if (_selectButton.Alive()?.GameObject.Name == "characterChangeButton") DDimOverController.ReturnDimOverObjects();
        _lifted?.Dispose();
        (_selectButton, _lifted) = (null, null);
    }
}
