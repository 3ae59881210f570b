namespace Vorna;

/// <summary>A child system of the application object.</summary>
public interface IVornaComponent
{
    /// <summary>Called once, when all child systems exist, in the order of their creation.</summary>
    void Init();
}
