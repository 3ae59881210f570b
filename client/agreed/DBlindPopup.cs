namespace Vorna;

/// <summary>A popup that only shows what its template holds.</summary>
public sealed class DBlindPopup : DPopupBase;
