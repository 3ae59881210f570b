using Vorna.Engine;

namespace VUdozid;

/// <summary>A row of buttons of which one is chosen.</summary>
public sealed class MLayoutToolbar
{
    private sealed record ActionButton(string Label, GuiStyle Style, float Width, float Height);

    private readonly List<ActionButton> _buttonList = [];

    public int selectedIndex
    {
        get;
        set
        {
            if (value >= 0 && value < _buttonList.Count) field = value;
            else if (value != field) Log.Warning("selectedIndex out of range");
        }
    } = -1;

    public void addItem(string label, GuiStyle style, float width, float height) => _buttonList.Add(new(label, style, width, height));

    public void OnGUI(float x, float y)
    {
        foreach (var (index, button) in _buttonList.Index())
        {
            bool wasOn = index == selectedIndex;
            if (Gui.Toggle(new(x, y, button.Width, button.Height), wasOn, button.Label, button.Style) && !wasOn) selectedIndex = index;
            x += button.Width + 2;
        }
    }
}
