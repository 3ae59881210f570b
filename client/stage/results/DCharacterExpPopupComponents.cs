/*
 * Passes the level-up results and the stage result of a message on to the popup, which calls Init
 * from SetComponent; there is one class for each kind of message.
 */
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>Fills the popup from the answer that ends a stage.</summary>
public abstract class DCharacterExpPopupComponent : IPopupComponent
{
    protected DCharacterExpPopup? _popup;

    /// <summary>
    /// Another kind of popup gives null here, and Fill then does nothing.
    /// </summary>
    public virtual void Init(DPopupBase popup) => _popup = popup as DCharacterExpPopup;
    public virtual void OnCompleteOpenAnim() { }

    protected void Fill(List<CharacterLevelUpResult> characters, StageStateResult state)
    {
        if (_popup != null) (_popup.CharacterResultList, _popup.StageStateResult) = (characters, state);
    }
}

public sealed class DCharacterExpPopupComponent_ClearStage(ClearStage message) : DCharacterExpPopupComponent
{
    public override void Init(DPopupBase popup)
    {
        // Sets _popup, without which Fill would skip the data.
        base.Init(popup);
        Fill(message.characterLevelUpResultList, message.stageStateResult);
    }
}

public sealed class DCharacterExpPopupComponent_ClearTutorialStage(ClearTutorialStage message) : DCharacterExpPopupComponent
{
    public override void Init(DPopupBase popup)
    {
        base.Init(popup);
        Fill(message.characterLevelUpResultList, message.stageStateResult);
    }
}
