namespace Vorna;

/// <summary>Where a stage is started, with helpers for it.</summary>
public sealed class DBoosterPopup : DPopupBase
{
    public const string Path = "Prefabs/UI/Popup/BoosterPopup";

    /// <summary>The stage is about to begin.</summary>
    public bool IsPlayingDirection => false;
}
