using Vorna.Engine;

namespace Vorna.Gallery;

/// <summary>Shortcuts for creating the game's common widgets. Positions are in units from the parent's upper left corner.</summary>
public static class Kit
{
    public static readonly Color Plum = Color.Parse("#4A2C5E");

    /// <summary>A sprite of the interface, such as "icons/heart".</summary>
    public static Sprite? Art(string name) => Resources.Load<Sprite>("ui/" + name);

    public static RectTransform At(float x, float y, float width, float height) =>
        new(0, 0, width, height, 0, 1) { Pivot = new(0, 1), AnchoredPosition = new(x, -y) };

    public static GameObject Box(Transform parent, string name, RectTransform place) => new(name, parent, place);

    public static Image Picture(Transform parent, string art, RectTransform place)
    {
        var image = Box(parent, art, place).Add<Image>();
        image.Sprite = Art(art);
        return image;
    }

    /// <summary>White text gets an outline, to be readable on a coloured background.</summary>
    public static Label Text(Transform parent, string text, RectTransform place, float size = 32,
        TextAlignment alignment = TextAlignment.Center, Color? color = null)
    {
        var label = Box(parent, "Text", place).Add<Label>();
        (label.Text, label.Size, label.Alignment, label.Color, label.TakesTouches) = (text, size, alignment, color ?? Plum, false);
        if (color == Color.White) label.OutlineWidth = 0.1f;
        return label;
    }

    /// <summary><paramref name="kind"/> is main, second, quiet, small-main, small-second or small-quiet.</summary>
    public static Button Button(Transform parent, string kind, string text, RectTransform place, Action? clicked = null)
    {
        var face = Picture(parent, "buttons/" + kind, place);
        bool isSmall = kind.StartsWith("small", StringComparison.Ordinal), isQuiet = kind.EndsWith("quiet", StringComparison.Ordinal);
        var button = face.GameObject.Add<Button>();
        button.PressedSprite = Art($"buttons/{kind}-pressed");
        bool isRound = kind.StartsWith("round", StringComparison.Ordinal);
        button.DisabledSprite = Art(isSmall ? "buttons/small-disabled" : isRound ? "buttons/round-disabled" : "buttons/disabled");
        button.Depth = isSmall ? 4 : 6;
        face.GameObject.Add<Animator>().Controller = Resources.Load<AnimatorController>("Animation/UI/ui_com_btn");
        var textPlace = RectTransform.Filling(16, isSmall ? 13 : 16, 16, 2);
        Text(face.Transform, text, textPlace, isSmall ? 30 : 36, color: isQuiet ? Plum : Color.White);
        if (clicked != null) button.Clicked += clicked;
        return button;
    }

    /// <summary>Disables the button and greys it out.</summary>
    public static void Disable(Button button)
    {
        button.Interactable = false;
        foreach (var part in button.GetAllBelow<Graphic>())
        {
            if (part is Label label) (label.Color, label.OutlineWidth) = (Color.Parse("#9C8468"), 0);
            else if (part.Transform != button.Transform) part.Color = Color.White.WithAlpha(0.45f);
        }
    }

    /// <summary>A round button with an icon.</summary>
    public static Button IconButton(Transform parent, string kind, string icon, float x, float y, Action? clicked = null)
    {
        var button = Button(parent, "round-" + kind, "", At(x, y, 96, 96), clicked);
        button.Depth = 5;
        Picture(button.Transform, "icons/" + icon, At(16, 11, 64, 64)).TakesTouches = false;
        return button;
    }

    /// <summary>A sheet with a scroll view. Returns the view's content, whose height the caller sets.</summary>
    public static RectTransform ScrollingSheet(Transform parent, RectTransform place)
    {
        var sheet = Picture(parent, "panels/sheet", place);
        var view = Box(sheet.Transform, "View", RectTransform.Filling(20, 28, 20, 20));
        view.Add<Mask>().Radius = 24;
        view.Add<Image>().Color = Color.Clear;
        var content = new RectTransform { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = default };
        Box(view.Transform, "Rows", content);
        view.Add<ScrollView>().Content = content;
        return content;
    }

    /// <summary>A <see cref="ScrollingSheet"/> whose content stacks its children and grows with them.</summary>
    public static RectTransform ScrollingColumn(Transform parent, RectTransform place, float spacing)
    {
        var content = ScrollingSheet(parent, place);
        var rows = content.GameObject.Add<VerticalGroup>();
        (rows.Spacing, rows.ChildWidth) = (spacing, ChildSize.Fill);
        content.GameObject.Add<SizeFitter>().Height = true;
        return content;
    }

    /// <summary>Adds the background, a title and a back button.</summary>
    public static void Frame(RectTransform ground, string title)
    {
        Picture(ground, "ground", RectTransform.Filling()).TakesTouches = false;
        IconButton(ground, "quiet", "back", 16, 16, () => Pages.Open("menu"));
        Text(ground, title, At(120, 24, 400, 72), 48, color: Color.White);
    }
}
