/*
 * Looks up the wording and style for a match amount, puts the text on its target and lets it grow,
 * calling back when the growth ends. An amount without a row shows an empty text.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The text over a toy machine after a big match.</summary>
public sealed class DBigMatchTextUI : Component
{
    [Wired] private float _showDuration = 0.3f, _initScale = 0.7f, _endScale = 1;
    [Wired] private Curve? _scaleCurve;
    [Wired] private Transform _shown = null!;
    [Wired] private Label _bigMatchText = null!;
    /// <summary>One style for each <see cref="Enum_BigMatchTextColor"/>.</summary>
    [Wired] private DTextLabelController.StyleType[] _bigMathTextMaterial = [];

    private Tween _growth;

    public void Initialize(Transform target, int amount, Action? finish)
    {
        // A growth still running from an earlier call would go on scaling the same label.
        _growth.Stop();
        var gameData = GameData;
        if (gameData.BlockDescriptorManager.GetBigMatchTextDescriptor(amount) is not { } row)
        {
            _bigMatchText.Text = "";
            return;
        }
        _bigMatchText.Text = gameData.StringDescriptorManager.GetString(row.StringKey);
        var language = OptionData.LanguageType;
        if (gameData.FontDescriptorManager.GetFontMaterial(_bigMathTextMaterial[(int)row.TextColor], language) is { } look)
            _bigMatchText.ApplyStyle(look);
        // Comes after the text and style are set, because Place measures the label's width to keep
        // it on the board.
        FloatingText.Place(Transform, target, _shown, _bigMatchText);
        _bigMatchText.Transform.LocalScale = new Vector3(_initScale, _initScale, 1);
        _growth = _bigMatchText.Transform.ScaleTo(_endScale, _showDuration).Ease(_scaleCurve).Then(finish);
    }
}
