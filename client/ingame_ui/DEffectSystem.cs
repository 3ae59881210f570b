namespace Vorna;

/// <summary>Lends effects and takes them back.</summary>
public sealed class DEffectSystem : DSingleton<DEffectSystem>
{
    public void ClearPool() { }
}
