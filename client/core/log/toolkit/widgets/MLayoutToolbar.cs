/*
 * Draws toggles from left to right and keeps the index of the one selected. Items are added with
 * addItem before an index can be chosen, since selectedIndex refuses one that the list doesn't
 * have. A click in OnGUI goes through the same setter as an assignment from outside.
 */
using Vorna.Engine;

namespace VUdozid;

/// <summary>A row of buttons of which one is selected.</summary>
public sealed class MLayoutToolbar
{
    private sealed record ActionButton(string label, GuiStyle style, float width, float height)
    {
        public bool isSelected { get; set; }
    }

    private readonly List<ActionButton> _buttonList = [];

    /// <summary>
    /// Starts at -1, with no button selected.
    /// </summary>
    public int selectedIndex
    {
        get;
        set
        {
            if (value == field) return;
            if (value < 0 || value >= _buttonList.Count)
            {
                Log.Warning("selectedIndex out of range");
                return;
            }
            field = value;
            foreach (var (index, button) in _buttonList.Index()) button.isSelected = index == value;
        }
    } = -1;

    public void addItem(string label, GuiStyle style, float width, float height) => _buttonList.Add(new(label, style, width, height));

    public void OnGUI(float x, float y)
    {
        foreach (var (index, button) in _buttonList.Index())
        {
            // The selected toggle also returns true in each pass, and the setter ignores that
            // because the index is the same.
            if (Gui.Toggle(new(x, y, button.width, button.height), button.isSelected, button.label, button.style)) selectedIndex = index;
            x += button.width + 1;
        }
    }
}
