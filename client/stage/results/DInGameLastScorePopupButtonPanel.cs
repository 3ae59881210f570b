using Vorna.Engine;

namespace Vorna;

/// <summary>The buttons that close the result. Only one of the two panels has a negative button.</summary>
[Wired]
public sealed class DInGameLastScorePopupButtonPanel
{
    public GameObject Panel = null!;
    public Button Positive = null!;
    public Button? Negative;
    public DTextLabelController PositiveText = null!;
    public DTextLabelController? NegativeText;
}
