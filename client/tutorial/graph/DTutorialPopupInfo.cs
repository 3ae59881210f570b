using Vorna.Engine;

namespace Vorna;

/// <summary>The pages of the tutorial's popup, in their order there.</summary>
public enum EDTutorialPopuType { Default, Image, CharacterSelectImage, CharacterSelect, GamePlay, CompanyMission, CollectEvent, Max }

public enum EDTutorailViewType { None, Image, Video }

/// <summary>What a page says and shows.</summary>
[Wired]
public sealed class DTutorialPopupInfo
{
    [TextKey] public string Title = "", StringKey = "";

    /// <summary>A sprite of the tutorial's atlas, or for a video an animation of its skeleton.</summary>
    public string ViewName = "";
    public EDTutorailViewType ViewType;

    /// <summary>The popup's own button also closes it.</summary>
    public bool ClosePopup;

    /// <summary>The text has a placeholder for the name of the chosen toy.</summary>
    public bool IsCharacterName;
    public bool IsPlayGame;

    /// <summary>Replaces the text of the popup's own button.</summary>
    [TextKey] public string ButtonStringKey = "";
}
