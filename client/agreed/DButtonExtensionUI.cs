/*
 * Recolours the images and texts below a button when its press state changes. DoStateTransition
 * lets the base button react first, picks the colour for the state and hands each matching graphic
 * to ChangeColor, which applies the alpha alone or the whole colour, depending on _rangeType.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A button that colours all pictures and texts in it by its state.</summary>
public class DButtonExtensionUI : Button
{
    public enum RANGE_TYPE { NONE = -1, ALPHA, COLOR, COUNT }

    [Wired] private RANGE_TYPE _rangeType = RANGE_TYPE.ALPHA;
    [Wired] private bool _isImage = true, _isText = true;
    [Wired]
    private Color _normalColor = Color.White, _pressedColor = Color.White.WithAlpha(0.8f),
        _disabledColor = Color.White.WithAlpha(0.5f);
    private Graphic[]? _childrenGraphicList;

    protected override void DoStateTransition(PressState state, bool instant)
    {
        base.DoStateTransition(state, instant);
        var color = state switch { PressState.Pressed => _pressedColor, PressState.Disabled => _disabledColor, _ => _normalColor };
        // The list is gathered on the first transition and then kept, so graphics added below the
        // button later are not in it. The type tests are exact, so subclasses of Image, Label or
        // PlainText are skipped.
        foreach (var graphic in _childrenGraphicList ??= [.. GetAllBelow<Graphic>(inactive: true)])
            if (_isImage && graphic.GetType() == typeof(Image)
                || _isText && (graphic.GetType() == typeof(Label) || graphic.GetType() == typeof(PlainText)))
                ChangeColor(graphic, color);
    }

    public void ChangeColor(Graphic target, Color color)
    {
        // With NONE or COUNT neither branch applies, and the graphic keeps its colour.
        if (_rangeType == RANGE_TYPE.ALPHA) target.Color = target.Color.WithAlpha(color.A);
        else if (_rangeType == RANGE_TYPE.COLOR) target.Color = color;
    }
}
