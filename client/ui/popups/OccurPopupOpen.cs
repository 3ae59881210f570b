namespace Vorna;

/// <summary>A popup has opened; told on the scene's message broker.</summary>
public sealed class OccurPopupOpen(DPopupBase popup)
{
    public DPopupBase Popup { get; } = popup;
}
