namespace Vorna.Engine;

/// <summary>Something that fades as a whole, with all below it.</summary>
public interface IFading : IDestroyable
{
    float Alpha { get; set; }
}
