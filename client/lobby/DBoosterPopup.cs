namespace Vorna;

/// <summary>Where a stage is started, with helpers for it.</summary>
public sealed class DBoosterPopup : DPopupBase
{
    /// <summary>The stage is about to begin.</summary>
    public bool IsPlayingDirection => false;
}
