namespace Vorna;

/// <summary>What becomes of a block when it has played its part in a swipe.</summary>
public class DBlockExtraInfo(DBlockState? nextState)
{
    public DBlockState? NextState { get; private set; } = nextState;

    public void Dispose() => NextState = null;
}

/// <summary>It goes because of a merge.</summary>
public sealed class DBlockExtraMergeInfo(DBlockState? nextState) : DBlockExtraInfo(nextState);
