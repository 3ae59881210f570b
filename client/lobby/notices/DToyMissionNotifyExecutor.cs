using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows a fulfilled wish, and then the popup for having fulfilled all of the day's wishes.</summary>
public sealed class DToyMissionNotifyExecutor : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<AccomplishToyMissionNotify>() is { } notify)
        {
            CloseRanking();
            var popup = DMissionCompletePopup.Address.Open();
            popup?.SetMissionCompleteInfo(notify);
            yield return UntilClosed(popup);
        }
        if (App.PopNotify<CompleteToyMissionNotify>() != null)
            yield return UntilClosed(DMissionToyAllCompletePopup.Address.Open());
    }
}
