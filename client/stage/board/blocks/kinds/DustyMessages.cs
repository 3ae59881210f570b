namespace Vorna;

/// <summary>The toy machine's colour has passed to another character.</summary>
public sealed record ChangeDustyColor(Enum_BlockColor blockColor);

/// <summary>A swipe has fed the toy machine.</summary>
/// <param name="Count">The total weight of the swallowed blocks.</param>
public sealed record DustyMergeAction(int Count);

/// <summary>The toy machine leaves the board; its totals can still be read.</summary>
public sealed record DustyDisposed(DDustyBlockActor DustyBlockActor);
