using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Has the new day begin as soon as nothing is in its way: mostly right after the run.</summary>
public sealed class DDailyResetNotifyExecutor : DLobbyNotifyExecutor
{
    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<DailyResetNotify>() == null) yield break;
        var (day, tutorial) = (App.DailyActionProcessor, DTutorialSystem.Instance);
        day.IsNeedDailyReset = true;
        if (tutorial.IsTutorialPlay()) tutorial.onComplete += day.DoDailyResetDirection;
    }
}
