namespace Vorna.Engine;

/// <summary>Something whose colour tweens and clips can change.</summary>
public interface IColored : IMortal
{
    Color Color { get; set; }
}
