namespace Vorna;

/// <summary>A popup is closing; told on the scene's message broker while it still shows.</summary>
public sealed class OccurPopupClose(DPopupBase popup)
{
    public DPopupBase Popup { get; } = popup;
}
