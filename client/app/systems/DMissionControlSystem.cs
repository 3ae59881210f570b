/*
 * Holds badge flags for three kinds of missions and for accomplished ones, each backed by a
 * StoredFlag that loads its last value and stores each change. IsRefreshedMission is not stored
 * but derived from the three kinds, so Init computes it and the methods here that change one of
 * them recompute it. Separately, the popup manager's clear event leads to CheckMissionComplete,
 * which lowers the accomplished flag.
 */
using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>Tracks which missions are new, across restarts, and formats their progress.</summary>
public sealed class DMissionControlSystem : Component, IVornaComponent
{
    public const string IS_REFRESHED_TOY_MISSION = "IS_REFRESHED_TOY_MISSION", IS_REFRESHED_WEEKLY_MISSION = "IS_REFRESHED_WEEKLY_MISSION",
        IS_REFRESHED_CHALLENGE_MISSION = "IS_REFRESHED_CHALLENGE_MISSION", IS_ACCOMPLISHED = "IS_ACCOMPLISHED",
        IS_REMAIN_ACCOMPLISHED = "IS_REMAIN_ACCOMPLISHED";

    public ReactiveProperty<bool> IsRefreshedToyMission { get; } = new StoredFlag(IS_REFRESHED_TOY_MISSION);
    public ReactiveProperty<bool> IsRefreshedWeeklyMission { get; } = new StoredFlag(IS_REFRESHED_WEEKLY_MISSION);
    public ReactiveProperty<bool> IsRefreshedChallengeMission { get; } = new StoredFlag(IS_REFRESHED_CHALLENGE_MISSION);
    public ReactiveProperty<bool> IsAccomplished { get; } = new StoredFlag(IS_ACCOMPLISHED);
    public ReactiveProperty<bool> IsRemainAccomplished { get; } = new StoredFlag(IS_REMAIN_ACCOMPLISHED);

    /// <summary>Missions of any of the three kinds are new.</summary>
    public ReactiveProperty<bool> IsRefreshedMission { get; } = new();

    public void Init()
    {
        CheckAllRefreshedMission();
        // Paired with the removal in OnDestroyed; without that, the popup manager would keep
        // calling a destroyed component.
        PopupManager.OnPopupClear += OnPopupClear;
    }

    protected override void OnDestroyed()
    {
        // The popup manager can already be gone at this point, so it is tested before
        // unsubscribing.
        if (PopupManager is { } popups) popups.OnPopupClear -= OnPopupClear;
    }

    /// <summary>A flag stays set until the player has viewed those missions.</summary>
    public void UpdateIsRefreshDataFromServer(bool refreshToy, bool refreshWeekly, bool refreshChallenge)
    {
        // With |= a false from the server leaves a waiting flag alone: true stays true until
        // MarkSeen clears it.
        IsRefreshedToyMission.Value |= refreshToy;
        IsRefreshedWeeklyMission.Value |= refreshWeekly;
        IsRefreshedChallengeMission.Value |= refreshChallenge;
        CheckAllRefreshedMission();
    }

    public void CheckedToyMission() => MarkSeen(IsRefreshedToyMission);

    private void MarkSeen(ReactiveProperty<bool> isRefreshed)
    {
        // The flag must be lowered before the recomputation, or the combined badge would still
        // count it. The badge stays on while another kind is unseen.
        isRefreshed.Value = false;
        CheckAllRefreshedMission();
    }

    public void CheckAllRefreshedMission() => IsRefreshedMission.Value = IsCheckedAllRefreshedMission();

    /// <summary>
    /// True means that at least one kind is still unseen, not that all have been checked.
    /// </summary>
    public bool IsCheckedAllRefreshedMission() =>
        IsRefreshedToyMission.Value || IsRefreshedWeeklyMission.Value || IsRefreshedChallengeMission.Value;

    /// <summary>Clears the accomplished flag once the player is in the lobby with no popup open.</summary>
    public void CheckMissionComplete()
    {
        // If any condition fails the flag stays set, also across a restart, and the next popup
        // clear tests it again.
        if (IsAccomplished.Value && SceneController.Instance.CurrSceneHandler is LobbySceneHandler
            && PopupManager.TopHolderPopupCount == 0)
            ActiveMissionComplete();
    }

    /// <summary>
    /// Only lowers the flag; the toast comes from DoMissionCompleteToast.
    /// </summary>
    public void ActiveMissionComplete() => IsAccomplished.Value = false;

    public void OnPopupClear(Type closePopupType)
    {
        // Closing the booster popup is the one case that leaves the flag untouched.
        if (closePopupType != typeof(DBoosterPopup)) CheckMissionComplete();
    }

    public string GetMissionAccomplishedText(Mission mission) =>
        GetMissionAccomplishedText((int)mission.accumulateType, mission.accomplishedCount, mission.conditionCount);

    /// <summary>"3 / 10" for what adds up over stages, else the best result so far.</summary>
    /// <param name="accomplishedCount">-1 when there is none yet.</param>
    public string GetMissionAccomplishedText(int accumulateType, int accomplishedCount, int conditionCount)
    {
        // The -1 must be caught before formatting, so an accumulating mission without a result,
        // with a condition of 10, reads "- / 10".
        string count = accomplishedCount == -1 ? "-" : DStringUtil.CommaNumberText(accomplishedCount);
        // Other kinds put only the count into a localised text; conditionCount is ignored there.
        return accumulateType == (int)VORNA_ENUM_MissionAccumulate.ACCUMULATE
            ? $"{count} / {DStringUtil.CommaNumberText(conditionCount)}"
            : StringDescriptor.GetString("Mission_Common_Words_Result", count);
    }

    // Agreed names that nothing uses at present.
    public void CheckedWeeklyMission() => MarkSeen(IsRefreshedWeeklyMission);
    public void CheckedChallengeMission() => MarkSeen(IsRefreshedChallengeMission);
    public void DoNotRemainAccomplishedMission() => IsRemainAccomplished.Value = false;

    public IEnumerator<Wait> DoMissionCompleteToast()
    {
        // As an iterator this does nothing until it is stepped, and the toast opens only after the
        // one-second wait.
        yield return Wait.Seconds(1);
        PopupManager.OpenToastMsg(StringDescriptor.GetString("Lobby_Mission_Alert_MissionClear"), duration: 1.7f);
    }
}
