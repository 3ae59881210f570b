using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Marks the daily reset as pending. It starts when the chain has ended, or after a running tutorial.</summary>
public sealed class DDailyResetNotifyExecutor : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<DailyResetNotify>() == null) yield break;
        var (day, tutorial) = (App.DailyActionProcessor, TutorialSystem);
        day.IsNeedDailyReset = true;
        if (tutorial.IsTutorialPlay()) tutorial.onComplete += () => day.IsCheckDailyResetDirection();
    }
}
