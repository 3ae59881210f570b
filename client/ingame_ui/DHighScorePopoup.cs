using VORNA.Network.Push;

namespace Vorna;

/// <summary>Cheers a new best score.</summary>
public sealed class DHighScorePopoup : DPopupBase
{
    public void SetAchieveBestScoreNotify(AchieveBestScoreNotify notify, DInGameController controller) { }
}
