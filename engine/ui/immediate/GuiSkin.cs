namespace Vorna.Engine;

/// <summary>A tool's own styles by name, written as a template.</summary>
public sealed class GuiSkin : Component
{
    [Wired] public List<GuiStyle> Styles { get; set; } = [];

    /// <summary>Returns the skin's style of that name, or else the built-in one.</summary>
    public GuiStyle GetStyle(string name) => Styles.Find(style => style.Name == name) ?? GuiStyle.Named(name);
}
