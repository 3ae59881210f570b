/*
 * Animates the level or trick gauge from the old toy to the one in the server's answer. The two
 * public methods work out the target, and DoShowExpResult runs the gauge level by level towards
 * it. The lock must end on each path: by SetLockRefresh when there is nothing to animate,
 * otherwise by EndExpResult.
 */
using Vorna.Engine;
using VORNA.Network.Request;

namespace Vorna;

// After tickets are used, the gauge runs through each level gained, starting from the values that <see cref="SetLockRefresh"/> has
// kept. All buttons are locked meanwhile.
public sealed partial class DCharacterInfoPanel
{
    private const float GaugeSpeed = 0.65f, NearEnough = 0.01f;

    public void ShowCharacterExpResult(DResponse response)
    {
        var after = response.GetResponseMessage<UseCharacterExpTicket>()?.character;
        // CurrentCharacter still holds the old values here. If the panel is hidden, the answer is
        // empty or another toy is selected, releasing the lock fetches the current values without
        // animation.
        if (!IsActive || after == null || CurrentCharacter is not { } before || before.id != after.id)
        {
            SetLockRefresh(false);
            return;
        }
        float target = after.IsMaxLevel() ? 1 : InTenths(after.curExp, after.maxExp);
        ShowExpResult(new(after.curLevel, after.maxLevel, target, _levelProgressBar, _levelProgressText, _levelRateText),
            before.curLevel, before.GetExpPercent());
    }

    public void ShowSkillExpResult(DResponse response)
    {
        var after = response.GetResponseMessage<UseCharacterSkillExpTicket>()?.character;
        if (!IsActive || after == null || CurrentCharacter is not { } before || before.id != after.id)
        {
            SetLockRefresh(false);
            return;
        }
        float target = after.IsSkillMaxLevel() ? 1 : InTenths(after.skill.curExp, after.skill.maxExp);
        ShowExpResult(new(after.skill.curLevel, before.skill.maxLevel, target, _skillProgressBar, _skillProgressText, _skillRateText),
            before.skill.curLevel, before.GetSkillExpPercent());
    }

    /// <summary>
    /// Rounds down: 37 of 50 gives 370 / 50 = 7 and so 0.7. The long factor prevents an overflow,
    /// and a need below 1 gives 0 instead of a division by zero.
    /// </summary>
    private static float InTenths(int exp, int needed) => needed < 1 ? 0 : exp * 10L / needed / 10f;

    private void ShowExpResult(DCharacterInfoPanelExpResult result, int level, float fraction)
    {
        PopupManager.SetInputProect(true);
        StopRoutines();
        StartRoutine(DoShowExpResult(result, level, fraction));
    }

    private IEnumerator<Wait> DoShowExpResult(DCharacterInfoPanelExpResult result, int checkLv, float fraction)
    {
        // From level 3 at 0.6 to level 5 at 0.2 the gauge runs 0.6 to 1, 0 to 1 and 0 to 0.2. At
        // the maximum level the last run is left out and the gauge stays full.
        while (checkLv < result.TargetLv)
        {
            yield return Wait.For(RunGauge(result, fraction, 1));
            fraction = 0;
            result.LevelProgressLabel.Text = $"{++checkLv}/{result.MaxLv}";
            Cheer("Effect_Ticket_Light", 0, "SFX_UI_LevelUnlock");
        }
        if (checkLv < result.MaxLv)
            yield return Wait.For(RunGauge(result, fraction, result.TargetExpPercent));
        EndExpResult();
    }

    // Never runs backwards: a goal rounded down to tenths may be below the gauge's position.
    private static IEnumerator<Wait> RunGauge(DCharacterInfoPanelExpResult result, float fraction, float goal)
    {
        while (goal - fraction >= NearEnough)
        {
            fraction = Math.Min(fraction + GaugeSpeed * Clock.Delta, goal);
            result.Slider.Fill(fraction);
            result.LevelRateText.Text = ExpShare.Text(fraction);
            yield return Wait.Frame;
        }
    }

    private void EndExpResult()
    {
        // Cleared before Refill, because FillInfo returns early while the lock is on.
        _isLockRefresh = false;
        Refill(isMotion: false);
        PopupManager.SetInputProect(false);
    }
}
