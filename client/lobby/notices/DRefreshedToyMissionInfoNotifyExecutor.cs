using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows the day's new wishes. Picking one leads to that toy's home.</summary>
public sealed class DRefreshedToyMissionInfoNotifyExecutor : DLobbyNotifyExecutor
{
    public override bool IsNeedSkipByDailyReset => true;

    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<RefreshedToyMissionInfoNotify>() is not { } notify) yield break;
        int? pickedId = null;
        var popup = DMissionIssuePopup.Address.Open(onOK: EnableSkip);
        popup?.SetMissionInfo(notify, characterId =>
        {
            pickedId = characterId;
            EnableSkip();
        });
        yield return UntilClosed(popup);
        // Not earlier, because closing the last popup moves the row back to the equipped toy.
        if (pickedId is { } id) _lobbyControl.LobbyUI.MoveToDioramaView(id);
    }
}
