/*
 * Holds the scene references for the collecting event's panel and its toy recommendation, and does
 * nothing with them itself. The private fields are filled through their Wired attribute, and the
 * properties only read them, so other code can change the objects' contents but can't swap the
 * references.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The booster popup's panel for the running collecting event.</summary>
[Wired]
public sealed class DBoosterPopupCollectEventUI
{
    [Wired] private GameObject _collectEventPanel = null!, _recommendToyPanel = null!;
    [Wired]
    private Image _recommendToyBackground = null!, _missionItemImage = null!, _missionDescriptionBackground = null!,
        _missionBackgroundArrow = null!;
    [Wired] private DTextLabelController _recommendToyText = null!, _missionText = null!;

    public GameObject CollectEventPanel => _collectEventPanel;
    public GameObject RecommendToyPanel => _recommendToyPanel;
    public Image RecommendToyBackground => _recommendToyBackground;
    public DTextLabelController RecommendToyText => _recommendToyText;
    public Image MissionItemImage => _missionItemImage;
    public Image MissionDescriptionBackground => _missionDescriptionBackground;
    public Image MissionBackgroundArrow => _missionBackgroundArrow;
    public DTextLabelController MissionText => _missionText;
}
