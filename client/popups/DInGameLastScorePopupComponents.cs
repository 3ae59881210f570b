/*
 * Hands a stage's clear message to the score popup as a component, with one subclass for
 * ClearStage and one for ClearTutorialStage over empty, overridable hooks.
 */
using VORNA.Network.Request;

namespace Vorna;

public abstract class DInGameLastScorePopupComponent : IPopupComponent
{
    public virtual void Init(DPopupBase popup) { }
    public virtual void OnCompleteOpenAnim() { }
}

public sealed class DInGameLastScorePopupComponent_ClearStage(ClearStage message) : DInGameLastScorePopupComponent
{
    public ClearStage Message => message;
}

public sealed class DInGameLastScorePopupComponent_ClearTutorialStage(ClearTutorialStage message) : DInGameLastScorePopupComponent
{
    public ClearTutorialStage Message => message;
}
