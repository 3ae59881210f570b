namespace Vorna;

/// <summary>The position and target of the preview gauge. Percentages are fractions from 0 to 1.</summary>
public sealed class DTicketItemPopupSliderInfo
{
    /// <summary>The level that the chosen tickets reach, the one that the gauge is passing through, and the maximum.</summary>
    public int TargetLv, CurLv, MaxLv;

    /// <summary>What the toy has now, what it would have, and what the gauge heads for within the level that it is passing.</summary>
    public float CurExpPercent, TargetExpPercent, NextExpPercent;
    public bool IsPlus;

    public bool IsEnd => TargetLv == CurLv && TargetExpPercent == NextExpPercent;

    public void Refresh() => (TargetLv, CurLv, MaxLv, CurExpPercent, TargetExpPercent, NextExpPercent, IsPlus) = (0, 0, 0, 0, 0, 0, false);

    /// <summary>A gauge that has fallen behind quick presses continues towards the target, whichever button came last.</summary>
    public void AimAt(int level, float fraction, bool isPlus)
    {
        (TargetLv, TargetExpPercent, IsPlus) = (level, fraction, level == CurLv ? isPlus : level > CurLv);
        Pass(CurLv);
    }

    public void Pass(int level)
    {
        CurLv = level;
        if (level == TargetLv) NextExpPercent = TargetExpPercent;
        else NextExpPercent = IsPlus ? 1 : 0;
    }
}
