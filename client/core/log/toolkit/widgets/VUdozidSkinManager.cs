/*
 * Gives the developers' windows a common look and a common unit of length. The styles are looked
 * up by name in one skin, which is loaded on first use and then kept in a static field. The
 * derived styles and the icons are made or requested anew at each access. SetDPI sets the scale of
 * the interface and, from the same number, the size of the screen in scaled units, so both must
 * come from the same call.
 */
using Vorna.Engine;

namespace VUdozid;

/// <summary>The scale, colours, styles and icons of the developers' windows. Nothing is loaded before a window is drawn.</summary>
public static class VUdozidSkinManager
{
    /// <summary>
    /// At this density one unit of the windows is one unit of the screen; at 360 the scale would be
    /// 2.
    /// </summary>
    public const float targetDPI = 180;

    // The target size is meant for a phone, and a monitor is about twice as far from the eye.
    private const float MonitorDistance = 2;
    /// <summary>
    /// Limits the scale so that at least this many units fit across the screen. It has no effect
    /// when the density is unknown.
    /// </summary>
    private const float MinWidth = 390;

    /// <summary>
    /// The f keeps the division from being done in whole numbers, where 56 / 255 would be 0 and the
    /// colour black.
    /// </summary>
    public static readonly Color ProSkinColor = Gray(56 / 255f), darkWhiteColor = Gray(0.5f), deepDarkWhiteColor = Gray(0.37f);
    public static readonly Color lightstGrayColor = Gray(0.3f), brightGrayColor = Gray(0.22f), lightGrayColor = Gray(0.18f);
    public static readonly Color grayColor = Gray(0.14f), darkGrayColor = Gray(0.09f), deepGrayColor = Gray(0.06f);
    public static readonly Color DataBoxColor = Gray(0.1f), ButtonColor = Gray(0.7f);
    public static readonly Color SelectedGreenColor = new(0.3f, 0.7f, 0.3f), SelectedGreenBoxColor = new(0.1f, 0.3f, 0.1f);
    public static readonly Color SelectedInstanceWindowColor = new(0, 0.4f, 0.6f), SkyColor = new(0, 0.6f, 0.9f);
    public static readonly Color AlretButtonColor = new(0.8f, 0.4f, 0.4f), emphasisColor = new(0.9f, 0.6f, 0.3f);
    public static readonly Color infoColor = Color.White, warnColor = new(1, 1, 0.3f), errorColor = new(1, 0.3f, 0.3f);

    /// <summary>
    /// Null until a style is first asked for, and for a moment during Reload.
    /// </summary>
    private static GuiSkin? _logViewerSkin;

    /// <summary>The size of the screen in the windows' units, as of the last <see cref="SetDPI()"/>.</summary>
    public static float ModifyedSceneWidth { get; private set; }
    /// <inheritdoc cref="ModifyedSceneWidth"/>
    public static float ModifyedSceneHeight { get; private set; }

    /// <summary>
    /// Needs a prefab at this path that carries a GuiSkin. The result is kept, so later accesses
    /// cost only a null check.
    /// </summary>
    public static GuiSkin logViewerSkin => _logViewerSkin ??= Resources.Load<GameObject>("VUdozid/LogViewerSkin")!.Get<GuiSkin>()!;

    /// <summary>
    /// This and the styles below hold no reference of their own, so after Reload the next access
    /// reads the newly loaded skin.
    /// </summary>
    public static GuiStyle Box => logViewerSkin.GetStyle("Box");
    public static GuiStyle Button => logViewerSkin.GetStyle("Button");
    public static GuiStyle NoneBox => logViewerSkin.GetStyle("NoneBox");
    public static GuiStyle ZeroMarginBox => logViewerSkin.GetStyle("ZeroMarginBox");
    public static GuiStyle LogLevelStyle => logViewerSkin.GetStyle("LogLevel");
    public static GuiStyle LogLabelStyle => logViewerSkin.GetStyle("LogLabel");
    public static GuiStyle LogLabelGrayStyle => logViewerSkin.GetStyle("LogLabelGray");
    public static GuiStyle StackFrameBoxStyle => logViewerSkin.GetStyle("StackFrameBox");
    public static GuiStyle MethodTagStyle => logViewerSkin.GetStyle("MethodTag");
    public static GuiStyle LogDataBoxStyle => logViewerSkin.GetStyle("LogDataBox");
    public static GuiStyle RoundBoxLeftStyle => logViewerSkin.GetStyle("RoundBoxLeft");
    public static GuiStyle RoundBoxMiddleStyle => logViewerSkin.GetStyle("RoundBoxMiddle");
    public static GuiStyle RoundBoxRightStyle => logViewerSkin.GetStyle("RoundBoxRight");
    public static GuiStyle OutlineToggle => logViewerSkin.GetStyle("OutlineToggle");
    public static GuiStyle WhiteBoldLabel => logViewerSkin.GetStyle("WhiteBoldLabel");
    public static GuiStyle ModalBox => logViewerSkin.GetStyle("ModalBox");

    /// <summary>
    /// The with expression changes a copy, so the skin's own style stays as it is for its other
    /// users. The same holds for the styles below.
    /// </summary>
    public static GuiStyle NoneBoxLabel => NoneBox with { Alignment = TextAlignment.Left, Padding = 4 };
    public static GuiStyle ZeroMarginBoxLabel => ZeroMarginBox with { Alignment = TextAlignment.Left, Padding = 4 };
    public static GuiStyle RightAlignLabelStyle => logViewerSkin.GetStyle("Label") with { Alignment = TextAlignment.Right, TextSize = 12 };
    public static GuiStyle RightAlignBoxStyle => Box with { Alignment = TextAlignment.Right, Cuts = true, Margin = 1 };
    public static GuiStyle RightAlignButtonStyle => Button with { Alignment = TextAlignment.Right, Cuts = true };
    public static GuiStyle MiddleCenterAlignBoxStyle => Box with { Alignment = TextAlignment.Center };
    public static GuiStyle ZeroMarginButton => Button with { Margin = 0 };
    /// <summary>
    /// Wraps instead of cutting, so a long text takes several lines. Whoever draws it has to
    /// measure the height first, as MLogPopup does with Gui.HeightOf.
    /// </summary>
    public static GuiStyle NameLabel => LogLabelStyle with { Cuts = false, Wraps = true, Alignment = TextAlignment.TopLeft };
    public static GuiStyle ObsoleteNameLabel => LogLabelStyle with { TextColor = darkWhiteColor };

    /// <summary>
    /// No field here keeps the icons; each access asks Resources again.
    /// </summary>
    public static Sprite dot => Resources.Load<Sprite>("VUdozid/dot")!;
    public static Sprite publicFieldIcon => Resources.Load<Sprite>("VUdozid/PublicField")!;
    public static Sprite privateFieldIcon => Resources.Load<Sprite>("VUdozid/PrivateField")!;
    public static Sprite propertyIcon => Resources.Load<Sprite>("VUdozid/Property")!;
    public static Sprite penIcon => Resources.Load<Sprite>("VUdozid/pen")!;
    public static Sprite watchIcon => Resources.Load<Sprite>("VUdozid/watch")!;
    public static Sprite downArrow => Resources.Load<Sprite>("VUdozid/downArrow")!;
    public static Sprite leftArrow => Resources.Load<Sprite>("VUdozid/leftArrow")!;
    public static Sprite windowOnTex => Resources.Load<Sprite>("VUdozid/eye_on")!;
    public static Sprite windowOffTex => Resources.Load<Sprite>("VUdozid/eye_off")!;
    public static Sprite engineObjectOnTex => Resources.Load<Sprite>("VUdozid/magnifire_on")!;
    public static Sprite engineObjectOffTex => Resources.Load<Sprite>("VUdozid/magnifire_off")!;
    public static Sprite extendArrowOpen => Resources.Load<Sprite>("VUdozid/extend_arrow_open")!;
    public static Sprite extendArrowClose => Resources.Load<Sprite>("VUdozid/extend_arrow_close")!;

    public static void Reload()
    {
        // Without this the ??= in logViewerSkin would keep the skin it has. Reading the property
        // next loads the skin at once, not at the next drawing.
        _logViewerSkin = null;
        _ = logViewerSkin;
    }

    /// <summary>Scales the panel that is being drawn, so that its texts are equally large in a window of any size.</summary>
    public static void SetDPI() => SetDPI(Device.UnitsPerInch * MonitorDistance);

    /// <param name="dpi">Units of the screen in an inch; 0 when that is unknown.</param>
    public static void SetDPI(float dpi)
    {
        // The smaller of two limits wins. With dpi 360 on a screen 1080 wide it is min(2, 2.77) =
        // 2; on one 600 wide it is min(2, 1.54) = 1.54, which leaves just 390 units across. An
        // unknown density gives 1.
        float scale = dpi > 0 ? Math.Min(dpi / targetDPI, Screen.Width / MinWidth) : 1;
        // Dividing the screen by the same scale gives sizes that can be compared with the
        // positions the windows draw at: 1080 at scale 2 is 540 units.
        Gui.Scale = scale;
        (ModifyedSceneWidth, ModifyedSceneHeight) = (Screen.Width / scale, Screen.Height / scale);
    }

    public static float GetButtonHeight(bool isEditorMode) => isEditorMode ? 18 : 24;

    private static Color Gray(float value) => new(value, value, value);
}
