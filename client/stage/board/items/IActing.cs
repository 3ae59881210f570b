namespace Vorna;

/// <summary>An action that a block triggers when it is removed, attached to its property.</summary>
public interface IActing
{
    /// <summary>The sprite that the block shows for it.</summary>
    string ResourceId { get; }
    /// <param name="actor">The block that carries it; null if it is awarded directly.</param>
    void Act(DActor? actor);
    IActing Clone();
}
