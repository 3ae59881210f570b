using Vorna.Engine;

namespace Vorna;

/// <summary>The numbered buttons with which the editor and the runner choose a step of the home.</summary>
public sealed class LevelButtons
{
    private const int EleventhLevel = 10;
    private const Key First = Key.D1, Last = Key.D9;
    private static readonly Color Red = Color.Parse("#F25C54");

    private readonly List<Button> _buttons;

    /// <param name="root">All buttons below it count, in their order.</param>
    /// <param name="onClick">Gets the position of the button, which is one less than its level.</param>
    public LevelButtons(Transform root, Action<int> onClick)
    {
        _buttons = root.GameObject.GetAllBelow<Button>(inactive: true);
        foreach (var (index, button) in _buttons.Index())
        {
            button.GetBelow<Label>(inactive: true)!.Text = $"{index + 1}";
            button.Clicked += () => onClick(index);
        }
    }

    public int Count => _buttons.Count;

    /// <summary>Of the keys 1 to 9, the one that went down in this frame.</summary>
    public static int? PressedDigit
    {
        get
        {
            for (var key = Last; key >= First; key--)
                if (Input.IsPressed(key)) return key - Key.D0;
            return null;
        }
    }

    /// <summary>The position that Shift and a digit ask for in this frame.</summary>
    public static int? ShiftedPosition => Input.IsHeld(Key.Shift) && Input.IsPressed(Key.D1) ? EleventhLevel : null;

    public void Mark(int? position)
    {
        foreach (var (index, button) in _buttons.Index()) button.Get<Image>()!.Color = index == position ? Red : Color.White;
    }
}
