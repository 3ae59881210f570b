using Vorna.Engine;

namespace Vorna;

/// <summary>A drop-down of the immediate-mode interface. Its list closes at the next release of the pointer, wherever that is.</summary>
public sealed class ComboBox(Rect rect, string name, IReadOnlyList<string> listContent, GuiStyle listStyle)
{
    private bool isClickedComboButton;

    public int SelectedItemIndex { get; set; }

    public int Show()
    {
        bool isDone = isClickedComboButton && Gui.IsMouseUp;
        isClickedComboButton |= Gui.Button(rect, listContent[SelectedItemIndex], GuiStyle.Named("button"), name: name);
        if (isClickedComboButton)
        {
            var list = rect with { Y = rect.Y + rect.Height, Height = listStyle.LineHeight * listContent.Count };
            SelectedItemIndex = Gui.SelectionGrid(list, SelectedItemIndex, listContent, listStyle, GuiStyle.Named("box"));
        }
        if (isDone) isClickedComboButton = false;
        return SelectedItemIndex;
    }
}
