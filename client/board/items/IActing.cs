namespace Vorna;

/// <summary>What a block does when it goes, attached to its property.</summary>
public interface IActing
{
    /// <summary>The sprite that the block shows for it.</summary>
    string ResourceId { get; }
    /// <param name="actor">Who carries it; null when it is simply given.</param>
    void Act(DActor? actor);
    IActing Clone();
}
