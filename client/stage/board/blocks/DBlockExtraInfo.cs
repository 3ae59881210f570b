namespace Vorna;

/// <summary>The state that a block enters after its swipe animations.</summary>
public class DBlockExtraInfo(DBlockState? nextState)
{
    public DBlockState? NextState { get; private set; } = nextState;

    public void Dispose() => NextState = null;
}

/// <summary>The block is removed because of a merge.</summary>
public sealed class DBlockExtraMergeInfo(DBlockState? nextState) : DBlockExtraInfo(nextState);
