namespace Vorna;

/// <summary>The last step before a stage: what helps the player there is chosen here.</summary>
public sealed partial class DBoosterPopup : DPopupBase
{
    public const string Folder = "Prefabs/UI/Popup/BoosterPopup";

    /// <summary>The stage is about to begin.</summary>
    public bool IsPlayingDirection { get; private set; }
}
