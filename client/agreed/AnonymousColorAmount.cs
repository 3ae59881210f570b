namespace Vorna;

/// <summary>How many elements of a block colour a stage has given.</summary>
public readonly record struct AnonymousColorAmount(int ColorId, int Amount);
