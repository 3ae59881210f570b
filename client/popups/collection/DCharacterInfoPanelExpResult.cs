using Vorna.Engine;

namespace Vorna;

/// <summary>Where a gauge is to run after tickets were used, and the widgets that show it.</summary>
/// <param name="TargetExpPercent">From 0 to 1, cut down to tenths.</param>
public sealed record DCharacterInfoPanelExpResult(
    int TargetLv, int MaxLv, float TargetExpPercent, DSlicedGauge Slider, Label LevelProgressLabel, Label LevelRateText);
