/*
 * Draws one inspector row from a name, a value and up to three optional actions supplied by
 * whoever creates it. OnGUI places things from the right edge inwards: the watch button, the pen
 * or open button, then the value, with the name in what is left.
 */
using Vorna.Engine;
using static VUdozid.VUdozidSkinManager;

namespace VUdozid;

/// <summary>How a member or an entry looks: icon, name, value, and a button for each action that isn't null.</summary>
internal sealed record MValueRow(string Name, MValue Value)
{
    private const float ButtonWidth = 28, LetterWidth = 9;

    public Sprite Icon { get; init; } = dot;
    public bool IsObsolete { get; init; }
    public bool IsEngineObject { get; init; }
    public Action? Edit { get; init; }
    public Action? Open { get; init; }
    public Action? Watch { get; init; }

    /// <summary>Its text is its whole value, so there is nothing to inspect.</summary>
    public static bool IsSimple(Type type) => type.IsPrimitive || type.IsEnum;

    public void OnGUI(Rect place) => MControls.Row(place, Name, () =>
    {
        var watch = new Rect(place.Width - ButtonWidth - 2, 2, ButtonWidth, place.Height - 4);
        var action = watch with { X = watch.X - ButtonWidth };
        // The value starts behind the name, but within 30 to 65 percent of the space before the
        // buttons. In a row 400 wide action.X is 342: a name of 10 letters gives 124, and one of
        // 30 letters would give 304 and is held at 222.
        float middle = MathF.Round(Math.Clamp(34 + Name.Length * LetterWidth, action.X * 0.3f, action.X * 0.65f));
        Gui.Picture(new(6, (place.Height - 14) / 2, 14, 14), Icon, IsObsolete ? darkWhiteColor : SkyColor);
        // An obsolete member shows its name only; returning here leaves out the value and all
        // buttons.
        if (IsObsolete)
        {
            Gui.Label(new(22, 0, place.Width - 22, place.Height), "[Obsolete] " + Name, ObsoleteNameLabel);
            return;
        }
        Gui.Label(new(22, 0, middle - 22, place.Height), Name, LogLabelStyle);

        float left = Edit == null ? middle : Math.Max(middle, action.X / 2);   // the fields that can be edited line up
        var value = action with { X = left, Width = action.X - left };
        if (Edit != null) EditButtons(value, action, Edit);
        else Gui.Label(value, Value.ShortText, RightAlignBoxStyle.On(DataBoxColor) with { TextColor = ButtonColor });
        // The pen occupies the same place, so Open is offered only without Edit. A null value
        // leaves the button disabled.
        if (Edit == null && Open != null && MControls.IconButton(action, "Open", OpenIcon, isEnabled: Value.Object != null)) Open();
        if (Watch != null && MControls.IconButton(watch, "AddWatch", watchIcon)) Watch();
    });

    private Sprite OpenIcon => Value.Object != null
        ? IsEngineObject ? engineObjectOnTex : windowOnTex
        : IsEngineObject ? engineObjectOffTex : windowOffTex;

    private void EditButtons(Rect value, Rect pen, Action edit)
    {
        // The value itself is a button as well, so a click on it or on the pen starts the same
        // edit.
        var style = RightAlignButtonStyle.On(lightGrayColor) with { TextColor = emphasisColor };
        if (Gui.Button(value, Value.Text, style, name: "Shown")) edit();
        if (MControls.IconButton(pen, "Edit", penIcon)) edit();
    }
}
