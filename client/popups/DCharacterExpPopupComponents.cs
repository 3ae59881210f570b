/*
 * Hands a stage's clear message to the experience popup as a component, with one subclass for
 * ClearStage and one for ClearTutorialStage over empty, overridable hooks.
 */
using VORNA.Network.Request;

namespace Vorna;

public abstract class DCharacterExpPopupComponent : IPopupComponent
{
    public virtual void Init(DPopupBase popup) { }
    public virtual void OnCompleteOpenAnim() { }
}

public sealed class DCharacterExpPopupComponent_ClearStage(ClearStage message) : DCharacterExpPopupComponent
{
    public ClearStage Message => message;
}

public sealed class DCharacterExpPopupComponent_ClearTutorialStage(ClearTutorialStage message) : DCharacterExpPopupComponent
{
    public ClearTutorialStage Message => message;
}
