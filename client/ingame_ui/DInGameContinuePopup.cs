namespace Vorna;

/// <summary>Offers more time to a player who is close to the best score of the week.</summary>
public sealed class DInGameContinuePopup : DPopupBase
{
    public void SetInGameController(DInGameController controller) { }
}
