namespace Vorna.Engine;

/// <summary>Something whose colour tweens and clips can change.</summary>
public interface IColored : IDestroyable
{
    Color Color { get; set; }
}
