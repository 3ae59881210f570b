namespace Vorna;

/// <summary>Shows the score of a stage.</summary>
public sealed class DInGameLastScorePopup : DPopupBase
{
    /// <summary>Called once, by the button that closes it; true to play again.</summary>
    public Action<bool>? OnCloseEvent { get; set; }
}
