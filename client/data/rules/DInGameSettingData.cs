using Vorna.Engine;

namespace Vorna;

/// <summary>How a stage is tuned.</summary>
public sealed class DInGameSettingData
{
    /// <summary>Seconds.</summary>
    public int Time;
    public float ToyMachineChangeTime;
    public required DInGameConfiguration_Normal NormalModeConfig;
    public required DInGameConfiguration_Fever FeverModeConfig;
    public int ColorRevisionValue, RevisionMaxRate, BlockMaxStep, FeverMaxAmount, FeverTime, FeverTimeConditionAmount;
}

/// <summary>How many blocks the board keeps and how many it spawns.</summary>
public abstract class DInGameConfiguration
{
    public int KeepBlockMinimumCount, KeepBlockMaximumCount, CreateBlockRandomCountMinimumValue, CreateBlockRandomCountMaximumValue;

    public int KeepBlockCount() => Draw(KeepBlockMinimumCount, KeepBlockMaximumCount);
    public int CreateBlockRandomCountValue() => Draw(CreateBlockRandomCountMinimumValue, CreateBlockRandomCountMaximumValue);

    // The upper bound is exclusive.
    private static int Draw(int from, int to) => from >= to ? from : Chance.Next(from, to);
}

public sealed class DInGameConfiguration_Normal : DInGameConfiguration;

public sealed class DInGameConfiguration_Fever : DInGameConfiguration
{
    /// <summary>Per cent of new blocks that have the toy machine's colour.</summary>
    public int ToyMachineColorBlockDropRate;
}
