/*
 * Compares the toys that can step up with the steps confirmed in local storage, and opens one
 * popup for all those not yet announced.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Shows the toys whose homes can grow, once for each step of a home.</summary>
public sealed class DDioramaStepUpNotifyExecutor : DLobbyNotifyExecutor
{
    public override bool IsNeedSkipByDailyReset => true;

    public override IEnumerator<Wait> Execute()
    {
        if (App.PopNotify<DioramaStepUpNotify>() is not { stepUpCount: > 0 } notify) yield break;
        var (ready, told) = (User.GetCanStepUpCharacters(), LocalStorage.GetConfirmStepUpDict());
        // A toy confirmed at step 2 is left out while its home is at step 2, and is a candidate
        // again at step 3.
        var candidates = ready.FindAll(toy => !told.TryGetValue(toy.id, out int step) || step < toy.diorama.curStep);
        // Confirmed before the popup opens, so a toy counts as told even if the popup can't be
        // opened.
        foreach (var toy in ready) LocalStorage.ConfirmStepUpCharacter(toy.id, toy.diorama.curStep);
        if (candidates.Count == 0) yield break;

        var response = new DResponse { customMessage = new DStepUpNotiPopup.StepUpCandidateInfo { candidates = candidates } };
        response.responseMessage.Add(notify);
        var popup = DStepUpNotiPopup.Address.Open(response);
        popup?.OnSkipNoticeAction = EnableSkip;
        yield return UntilClosed(popup);
    }
}
