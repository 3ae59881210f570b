using VORNA.Network.Request;

namespace Vorna;

/// <summary>Shows how far a stage has brought the player in a collecting event.</summary>
public sealed class DCollectEventPopupComponent_ClearStage(MissionCollectItemInfoOnClearStage message) : IPopupComponent
{
    public MissionCollectItemInfoOnClearStage Message => message;

    public void Init(DPopupBase popup) { }
    public void OnCompleteOpenAnim() { }
}
