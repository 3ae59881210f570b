/*
 * Performs one feature-specific action when the tutorial enters the node, chosen by Type. The two
 * collection cases act at once, and the first UpdateNode then advances. The booster case sends a
 * request; its answer goes to MarkBoosters, which marks the popup and hands it MoveNext, so the
 * popup's callback advances the tutorial. Until Release, UpdateNode keeps the finger in line with
 * the popup in front.
 */
using Vorna.Engine;

namespace Vorna;

public enum EDTutorialContentType { BoosterItem, ToyHouseStepUp, LevelUp, CompleteTutorial }

/// <summary>An action that belongs to one feature: marks boosters, prepares the collection, or fetches the present.</summary>
public sealed class TutorialContentNode : TutorialBaseNode
{
    public EDTutorialContentType Type;

    private DBoosterPopup? _markedPopup;
    private DBoosterPopupItemSlot? _markedSlot;
    private LiftedButton? _lifted;
    private bool _isNext;

    protected override void OnEnterState()
    {
        _isNext = false;
        var collection = DCharacterManagementPopup.Address.Active;
        switch (Type)
        {
            case EDTutorialContentType.BoosterItem:
                NetworkHandler.RequestEnterBoosterPopup(MarkBoosters, null);
                break;
            case EDTutorialContentType.ToyHouseStepUp:
                collection?.SetActiveCharacterInfoPanel(true);
                TutorialSystem.SetBlindKeep(true);
                break;
            case EDTutorialContentType.LevelUp:
                collection?.SetActiveCharacterInfoPanel(true);
                collection?.SetLevelUpMark(true);
                break;
            // UpdateNode does not advance for this type, so the node stays current after the
            // request.
            case EDTutorialContentType.CompleteTutorial:
                TutorialSystem.RequestTutorialReward();
                break;
        }
    }

    private void MarkBoosters(DResponse response)
    {
        if (!IsCurrent) return;   // the popup was closed meanwhile
        var popup = DBoosterPopup.Address.Active;
        // A popup that is already open takes the response here; otherwise the next line opens one
        // with it, so this method hands the response over once.
        popup?.SetupNetworkMessage(response);
        popup ??= DBoosterPopup.Address.Open(response);
        popup?.SetTutorialMark(true, MoveNext);
        (_markedPopup, _markedSlot) = (popup, popup?.TicketSlots.FirstOrDefault());
    }

    public override void UpdateNode(float delta)
    {
        if (_markedSlot.Alive() is { } slot) PointWhileSeen(slot);
        // _isNext limits the automatic advance to one per entry; OnEnterState clears it.
        if (_isNext || Type is not (EDTutorialContentType.ToyHouseStepUp or EDTutorialContentType.LevelUp))
            return;
        _isNext = true;
        MoveNext();
    }

    // Nothing is dimmed here, so the player may open other popups.
    private static void PointWhileSeen(DBoosterPopupItemSlot slot)
    {
        // The finger is placed again only after it was switched off, so PointAt is not repeated on
        // each update.
        if (FrontPopup is not DBoosterPopup) TutorialSystem.SetFingerActive(false);
        else if (!TutorialSystem.Finger.ActiveSelf) TutorialSystem.PointAt(slot.Transform, EDTutorialArrowDirect.Left);
    }

    public override void Release()
    {
        _markedPopup.Alive()?.SetTutorialMark(false, MoveNext);
        TutorialSystem.SetFingerActive(false);
        _lifted?.Dispose();
        (_markedPopup, _markedSlot, _lifted) = (null, null, null);
    }

    // Agreed names that nothing uses at present.
    /// <summary>Lifts a button over the dim; a click on it moves on.</summary>
    public void SetButton(Button button)
    {
        _lifted?.Dispose();
        _lifted = new LiftedButton(button, MoveNext);
    }
}
