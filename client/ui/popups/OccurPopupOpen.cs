namespace Vorna;

/// <summary>Published on the scene message broker when a popup has opened.</summary>
public sealed class OccurPopupOpen(DPopupBase popup)
{
    public DPopupBase Popup { get; } = popup;
}
