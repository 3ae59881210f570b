using Vorna.Engine;

namespace VUdozid;

/// <summary>The colours and styles of the developers' windows.</summary>
public static class VUdozidSkinManager
{
    public static readonly Color darkWhiteColor = Gray(0.5f), lightstGrayColor = Gray(0.3f), brightGrayColor = Gray(0.22f);
    public static readonly Color lightGrayColor = Gray(0.18f), grayColor = Gray(0.14f), DataBoxColor = Gray(0.1f);
    public static readonly Color SelectedGreenColor = new(0.3f, 0.7f, 0.3f), SelectedGreenBoxColor = new(0.1f, 0.3f, 0.1f);
    public static readonly Color AlretButtonColor = new(0.8f, 0.4f, 0.4f), emphasisColor = new(0.9f, 0.6f, 0.3f);
    public static readonly Color infoColor = Color.White, warnColor = new(1, 1, 0.3f), errorColor = new(1, 0.3f, 0.3f);

    public static readonly GuiStyle LogLevelStyle = new() { TextSize = 12, TextColor = Gray(0.7f) };
    public static readonly GuiStyle NameLabel = new() { Wraps = true, Alignment = TextAlignment.TopLeft };
    public static readonly GuiStyle Emphasis = new() { TextColor = emphasisColor };

    /// <summary>A window of that height, in the middle of the screen.</summary>
    public static Rect WindowPlace(float height) => new((Screen.Width - 600) / 2, (Screen.Height - height) / 2, 600, height);

    public static GuiStyle Tag(Color color) =>
        new() { Background = color, TextColor = Color.Black, TextSize = 12, Padding = 1, Alignment = TextAlignment.Center };

    /// <summary>The button in a window's top right corner.</summary>
    public static bool CloseButton(Rect window) =>
        Gui.Button(new(window.Width - 30, 0, 30, 24), "X", GuiStyle.Button with { Background = AlretButtonColor });

    private static Color Gray(float value) => new(value, value, value);
}
