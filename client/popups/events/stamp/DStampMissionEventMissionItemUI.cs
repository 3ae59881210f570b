/*
 * Fills one mission row of the stamp popup, which resets each row and then calls SetUI on those
 * that have a mission. SetUI writes the texts, gauge and done bar, and ends in InitBundleUI, which
 * turns the zero-based index into the shown number.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>One of the missions for the week's stamp.</summary>
public sealed class DStampMissionEventMissionItemUI : Component
{
    [Wired] private DStampMissionEventMissionItemBundleUI _bundleUI = null!;
    [Wired] private Label _numberText = null!, _condition = null!, _progress = null!;
    [Wired] private DSlicedGauge _gauge = null!;
    [Wired] private GameObject _doneBar = null!;

    /// <summary>
    /// Leaves the done bar, the number and the sprites as they were; SetUI sets those.
    /// </summary>
    public void Reset()
    {
        _condition.Text = _progress.Text = "";
        _gauge.Fill(0);
    }

    public void SetUI(int index, Mission mission)
    {
        _condition.Text = MissionTexts.Condition(mission);
        _progress.Text = $"{mission.accomplishedCount} / {mission.conditionCount}";
        _gauge.Fill(MissionTexts.Fraction(mission.accomplishedCount, mission.conditionCount));
        _doneBar.SetActive(mission.isAccomplished);
        InitBundleUI(index);
    }

    public void InitBundleUI(int index)
    {
        _bundleUI.Init(index + 1);
        _numberText.Text = $"{index + 1}";
    }
}
