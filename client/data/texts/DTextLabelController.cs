using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Applies its style's font for the player's language to the label on the same object, at the start and on <see cref="RefreshFont"/>.
/// </summary>
public class DTextLabelController : Component
{
    /// <summary>The font table refers to these by name.</summary>
    public enum StyleType
    {
        NONE = -1, BASIC, TITLE, BUTTON, BUTTON_OUTLINE = 100, OUTLINE_MYTOY = 200, OUTLINE_BIG_TITLE_WHITE,
        OUTLINE_BIG_TITLE_YELLOW, OUTLINE_BIG_TITLE_RED,
        OUTLINE_BIG_TITLE_BLUEGREEN, OUTLINE_WHITESTORKE, OUTLINE_LOBBY_BUTTON, OUTLINE_GAUGE_COUNT,
        OUTLINE_CHARACTEREXP_LEVELUP, OUTLINE_REWARD_NUMBER_STROKE
    }

    [Wired] private StyleType _styleType = StyleType.NONE;
    [Wired] private Label? _textLabel;

    private Label? TextLabel => _textLabel ??= GameObject.Get<Label>();

    public string text
    {
        get => TextLabel?.Text ?? "";
        set { if (TextLabel is { } label) label.Text = value; }
    }

    protected override void OnStarted() => RefreshFont();

    public void RefreshFont()
    {
        if (_styleType == StyleType.NONE || TextLabel is not { } label) return;
        var fonts = GameData.FontDescriptorManager;
        var language = OptionData.LanguageType;
        if (fonts.GetFontMaterial(_styleType, language) is { } material) label.ApplyStyle(material);
    }

    // Agreed names that nothing uses at present.
    public float preferredWidth => TextLabel?.PreferredWidth ?? 0;
    public float preferredHeight => TextLabel?.PreferredHeight ?? 0;

    public void SetOutlineColor(Color color)
    {
        if (TextLabel is { } label) label.OutlineColor = color;
    }
}
