namespace Vorna.Engine;

/// <summary>What a control of <see cref="Gui"/> shows: a text, an icon, or an icon with a text to its right.</summary>
public readonly record struct GuiContent(string Text, Sprite? Icon = null)
{
    public static implicit operator GuiContent(string text) => new(text);
    public static implicit operator GuiContent(Sprite icon) => new("", icon);
}
