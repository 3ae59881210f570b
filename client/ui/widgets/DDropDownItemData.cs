namespace Vorna;

/// <summary>What an item of a <see cref="DDropDownUI"/> shows.</summary>
public interface DDropDownItemData;
