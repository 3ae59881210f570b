using VORNA.Network;

namespace Vorna;

public sealed class DCharacterInvenListItemDescription : DListBoxItemDescription
{
    /// <summary>One for each slot of the page; null for a free one.</summary>
    public required List<Character?> ItemInfos { get; init; }
}
