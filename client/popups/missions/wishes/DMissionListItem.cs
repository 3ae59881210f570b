/*
 * Puts a mission's progress and condition text into a row, for subclasses to call with each
 * mission. The gauge is optional: a row without one shows its progress as text only.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>A row with a mission and its progress.</summary>
public abstract class DMissionListItem : DListBoxItem
{
    [Wired] private Label _achievement = null!, _description = null!;
    [Wired] private DSlicedGauge? _gauge;

    public void SetAchievement(Mission mission)
    {
        _achievement.Text = DApplicationVorna.At<DMissionControlSystem>().GetMissionAccomplishedText(mission);
        _gauge?.Fill(MissionTexts.Fraction(mission.accomplishedCount, mission.conditionCount));
    }

    public void SetDescription(Mission mission) => _description.Text = MissionTexts.Condition(mission);
}
