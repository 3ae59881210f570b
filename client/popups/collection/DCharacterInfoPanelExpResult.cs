using Vorna.Engine;

namespace Vorna;

/// <summary>The gauge's target after tickets were used, and the widgets that show it.</summary>
/// <param name="TargetExpPercent">From 0 to 1, rounded down to tenths.</param>
public sealed record DCharacterInfoPanelExpResult(
    int TargetLv, int MaxLv, float TargetExpPercent, DSlicedGauge Slider, Label LevelProgressLabel, Label LevelRateText);
