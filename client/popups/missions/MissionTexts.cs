using VORNA.Network;

namespace Vorna;

/// <summary>The texts and gauge values that all screens with missions share.</summary>
public static class MissionTexts
{
    public static string Condition(string key, int conditionCount) =>
        StringDescriptor.GetString(key, DStringUtil.CommaNumberText(conditionCount));

    public static string Condition(Mission mission) => Condition(mission.missionCondition, mission.conditionCount);

    /// <summary>How full a gauge is. A goal of 0 leaves it empty.</summary>
    public static float Fraction(int count, int goal) => goal > 0 ? Math.Clamp((float)count / goal, 0, 1) : 0;
}
