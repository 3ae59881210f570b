namespace Vorna;

/// <summary>Published on the scene message broker when a popup closes, while it is still visible.</summary>
public sealed class OccurPopupClose(DPopupBase popup)
{
    public DPopupBase Popup { get; } = popup;
}
