using Vorna.Engine;

namespace Vorna;

/// <summary>A drop-down of the immediate-mode interface. Its list closes at the next release of the pointer, wherever that is.</summary>
public sealed class ComboBox(Rect rect, GuiContent buttonContent, GuiContent[] listContent, string buttonStyle, string boxStyle,
    GuiStyle listStyle)
{
    // Shared by all drop-downs, so that opening one closes the one that was used before.
    private static bool forceToUnShow;
    private static int useControlID = -1;

    private bool isClickedComboButton;

    public ComboBox(Rect rect, GuiContent buttonContent, GuiContent[] listContent, GuiStyle listStyle)
        : this(rect, buttonContent, listContent, "button", "box", listStyle) { }

    /// <summary>The name by which input scripts press its button; null to use the displayed text.</summary>
    public string? Name { get; init; }

    public Rect Place => rect;

    /// <summary>Setting it leaves the button's text as it is; <see cref="Select"/> changes both.</summary>
    public int SelectedItemIndex { get; set; }

    public void Select(int index) => (SelectedItemIndex, buttonContent) = (index, listContent[index]);

    /// <returns>The index of the chosen entry.</returns>
    public int Show()
    {
        int controlId = Gui.ControlId();
        // Not the one that was just pressed: if it is the only one in its menu, it would close itself at once.
        if (forceToUnShow && controlId != useControlID) forceToUnShow = isClickedComboButton = false;

        bool isDone = isClickedComboButton && Gui.Event == GuiEvent.MouseUp;
        if (Gui.Button(rect, buttonContent, GuiStyle.Named(buttonStyle) with { Margin = 2 }, name: Name))
        {
            forceToUnShow = useControlID != -1 && useControlID != controlId;
            useControlID = controlId;
            isClickedComboButton = true;
        }
        if (isClickedComboButton) ShowList();
        if (isDone) isClickedComboButton = false;
        return SelectedItemIndex;
    }

    private void ShowList()
    {
        var list = rect with { Y = rect.Y + listStyle.LineHeight, Height = listStyle.LineHeight * listContent.Length };
        var entries = Array.ConvertAll(listContent, entry => entry.Text);
        int chosen = Gui.SelectionGrid(list, SelectedItemIndex, entries, listStyle, GuiStyle.Named(boxStyle));
        if (chosen != SelectedItemIndex) Select(chosen);
    }
}
