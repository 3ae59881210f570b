namespace Vorna;

/// <summary>What a block does when it goes, attached to its property.</summary>
public interface IActing
{
    /// <summary>The sprite that the block shows for it.</summary>
    string ResourceId { get; }
}
