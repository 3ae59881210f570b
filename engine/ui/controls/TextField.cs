/*
 * Edits a string at a caret index and mirrors both into a text block. While a field holds the
 * focus, which is static and so shared by all fields, its per-frame method polls the input and
 * turns keys into edits or caret moves. Those end in Show, which rewrites the displayed text,
 * scrolls it to the caret and restarts the blinking, while Draw paints the caret from the same
 * index. Taking the focus blurs the previous holder first, and blurring releases the key capture.
 */
using System.Globalization;
using System.Numerics;

namespace Vorna.Engine;

/// <summary>An editable text. While it has the focus, it consumes all key input.</summary>
public class TextField : Pressable, IPointerClick, IDrawn
{
    private const float CaretWidth = 3, CapitalMiddle = TextLayout.CapHeight / 2;
    /// <summary>
    /// The composed text is displayed at the caret but isn't part of the value, so neither Value
    /// nor Limit counts it.
    /// </summary>
    private string _value = "", _composed = "";
    /// <summary>
    /// An index into _value, from 0 to its length. Show inserts at it, so code that shortens the
    /// value must set the caret before calling Show.
    /// </summary>
    private int _caret;
    /// <summary>
    /// The text's position without scrolling, and the scroll offset that is added to it.
    /// </summary>
    private Vector2 _rest, _shift;
    private double _typedAt;
    private Sprite? _otherFace;

    /// <summary>Shows the value; a text wider than its parent moves along with the caret.</summary>
    [Wired] public TextBlock? Text { get; set; }

    /// <summary>Shows while nothing is typed.</summary>
    [Wired] public GameObject? Placeholder { get; set; }

    /// <summary>The background while it has the focus.</summary>
    [Wired] public Sprite? FocusedSprite { get; set; }

    /// <summary>The maximum number of characters; 0 for no limit.</summary>
    [Wired] public int Limit { get; set; }

    /// <summary>Shows a star for each character.</summary>
    [Wired] public bool IsMasked { get; set; }

    /// <summary>The enter key begins a new line instead of ending the input.</summary>
    [Wired] public bool HasLines { get; set; }

    /// <summary>A press elsewhere doesn't take the focus away: for a popup that is there to type in.</summary>
    [Wired] public bool KeepsFocus { get; set; }

    /// <summary>A change raises <see cref="Changed"/>.</summary>
    [Wired]
    public string Value
    {
        get => _value;
        set
        {
            // Cut before the comparison: with a limit of 3 and "abc" held, setting "abcd" changes
            // nothing and raises nothing.
            value = Limited(value ?? "");
            if (value == _value) return;
            SetSilently(value);
            Guard.Raise(Changed, _value);
        }
    }

    public event Action<string>? Changed;

    /// <summary>The enter key was pressed.</summary>
    public event Action<string>? Submitted;

    public static TextField? Focused { get; private set; }
    public bool IsFocused => Focused == this;

    public void SetSilently(string value)
    {
        _value = Limited(value);
        _caret = _value.Length;
        Show();
    }

    protected internal override void OnCreated()
    {
        // Read before Show, which moves the text relative to this position.
        if (Text.Alive() is { Transform: RectTransform rect }) _rest = rect.AnchoredPosition;
        Show();
    }

    protected internal override void OnDisabled()
    {
        Blur();
        base.OnDisabled();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!Interactable) return;
        Focus();
        // Must follow Focus, which puts the caret at the end when it takes the focus.
        if (Text.Alive() is { Transform: RectTransform rect } text) _caret = CaretAt(text, rect.ScreenToLocal(e.Position));
        Show();
    }

    public void Focus()
    {
        if (IsFocused || !IsActive) return;
        // Must come before the assignment: Blur works only for the current holder, and it switches
        // off the key capture that is switched on below.
        Focused?.Blur();
        Focused = this;
        Input.AreKeysCaptured = true;
        Window.SetTextInput(true, OnScreen());
        _caret = _value.Length;
        SwapFace();
        Show();
    }

    public void Blur()
    {
        if (!IsFocused) return;
        Focused = null;
        SwapFace();
        Input.AreKeysCaptured = false;
        Window.SetTextInput(false);
        _composed = "";
        Show();
    }

    private void SwapFace()
    {
        // Exchanges the shown sprite with the stored one, so it must run once per focus change,
        // after Focused is set. A second run while focused would store the focused sprite as the
        // resting one.
        if (FocusedSprite != null && (Face.Alive() ?? Get<Image>()) is { } face)
            (face.Sprite, _otherFace) = (IsFocused ? FocusedSprite : _otherFace, face.Sprite);
    }

    /// <summary>Removes the focus if the press was outside the focused field.</summary>
    internal static void LeaveFor(GameObject? pressed)
    {
        if (Focused is not { KeepsFocus: false } focused) return;
        // Walks up from the pressed object, so a press on a child of the field keeps the focus; a
        // press on nothing removes it.
        for (var at = pressed?.Transform; at != null; at = at.Parent)
            if (at.GameObject == focused.GameObject) return;
        focused.Blur();
    }

    protected internal override void OnFrame()
    {
        if (!IsFocused) return;
        if (Input.Typed.Length > 0) Insert(Input.Typed);
        if (Input.Composed != _composed)
        {
            _composed = Input.Composed;
            Show();
        }
        if (_composed.Length > 0) return;   // the input method is handling the keys
        if (Input.IsTyped(Key.Backspace)) Remove(Before(_caret), _caret);
        if (Input.IsTyped(Key.Delete)) Remove(_caret, After(_caret));
        if (Input.IsTyped(Key.Left)) MoveTo(Before(_caret));
        if (Input.IsTyped(Key.Right)) MoveTo(After(_caret));
        // With "ab\ncd" and the caret at 4, the break is found at 2 and the caret goes to 3. On
        // the first line the search gives -1, hence 0.
        if (Input.IsTyped(Key.Home)) MoveTo(_value.AsSpan(0, _caret).LastIndexOf('\n') + 1);
        // The added break guarantees a match, so on the last line the result is the length of the
        // value.
        if (Input.IsTyped(Key.End)) MoveTo((_value + '\n').IndexOf('\n', _caret));
        if (HasLines && Input.IsTyped(Key.Up)) MoveByLines(1);
        if (HasLines && Input.IsTyped(Key.Down)) MoveByLines(-1);
        if (Input.IsTyped(Key.Escape)) Blur();
        if (!Input.IsTyped(Key.Enter)) return;
        if (HasLines) Insert("\n");
        else Submit();
    }

    private void Submit()
    {
        // Blurs first, so that a handler can focus a field again without losing it afterwards.
        Blur();
        Guard.Raise(Submitted, _value);
    }

    private void Insert(string typed)
    {
        typed = string.Concat(typed.Where(c => !char.IsControl(c) || (HasLines && c == '\n')));
        // Only the remaining room is filled: a limit of 5 with 3 characters held admits 2.
        if (Limit > 0) typed = Cut(typed, Math.Max(0, Limit - _value.Length));
        Change(_value.Insert(_caret, typed), _caret + typed.Length);
    }

    private void Remove(int from, int to) => Change(_value.Remove(from, to - from), from);

    /// <summary>
    /// Unlike the Value setter, leaves the caret where the edit ended. The caret is set before the
    /// event, so handlers meet a consistent field.
    /// </summary>
    private void Change(string value, int caret)
    {
        bool isNew = value != _value;
        _value = value;
        MoveTo(caret);
        if (isNew) Guard.Raise(Changed, _value);
    }

    private void MoveTo(int caret)
    {
        _caret = caret;
        Show();
    }

    private void MoveByLines(int up)
    {
        if (Text.Alive() is not { } text) return;
        // Aims one line above or below the caret at the same x. Up on the first line finds that
        // line nearest again, so the caret stays there.
        MoveTo(CaretAt(text, text.PlaceOf(_caret) + new Vector2(0, text.Size * (CapitalMiddle + up * text.LineHeight))));
    }

    private string Limited(string value) => Limit > 0 ? Cut(value, Limit) : value;

    /// <summary>Shortens a text without cutting through a character.</summary>
    private static string Cut(string text, int length)
    {
        if (text.Length <= length) return text;
        int end = 0;
        // Steps by whole text elements: for "e" plus a combining accent after "a", a length of 2
        // gives "a". The early return keeps next inside the text, so each step advances.
        for (int next = 0; next <= length; next += StringInfo.GetNextTextElementLength(text, next)) end = next;
        return text[..end];
    }

    private int After(int at) => at >= _value.Length ? at : at + StringInfo.GetNextTextElementLength(_value, at);

    private int Before(int at)
    {
        // Elements are measured only forwards, so this walks from the start to the last boundary
        // before the position.
        int start = 0;
        while (After(start) < at) start = After(start);
        return at == 0 ? 0 : start;
    }

    /// <summary>The nearest place between two characters, in the line that is nearest to a point of the text.</summary>
    private int CaretAt(TextBlock text, Vector2 point)
    {
        return StringInfo.ParseCombiningCharacters(_value).Append(_value.Length).MinBy(Distance);

        (float Lines, float Along) Distance(int at)
        {
            var away = Vector2.Abs(text.PlaceOf(at) + new Vector2(0, text.Size * CapitalMiddle) - point);
            // Compares whole lines first, then x. A point 0.4 lines away rounds to 0, so that
            // everything in that line ties and x decides.
            return (HasLines ? MathF.Round(away.Y / (text.Size * text.LineHeight)) : 0, away.X);
        }
    }

    private void Show()
    {
        _typedAt = Clock.Time;
        if (Text.Alive() is { } text)
        {
            string shown = _value.Insert(_caret, _composed);
            // One star per char, not per visible symbol, so caret indices fit the masked text too.
            text.Text = IsMasked ? new string('*', shown.Length) : shown;
            if (text.Transform is RectTransform { Parent: RectTransform frame } rect) KeepCaretInView(text, rect, frame.Rect);
        }
        Placeholder.Alive()?.SetActive(_value.Length == 0 && _composed.Length == 0);
    }

    private void KeepCaretInView(TextBlock text, RectTransform rect, Rect frame)
    {
        // Undoes the previous shift before measuring; otherwise shifts would add up with each
        // call.
        rect.AnchoredPosition = HasLines ? _rest : rect.AnchoredPosition with { X = _rest.X };
        var origin = new Vector2(rect.LocalPosition.X, rect.LocalPosition.Y);
        Vector2 caret = origin + text.PlaceOf(_caret + _composed.Length), end = origin + text.PlaceOf(text.Text.Length);
        if (HasLines)
        {
            float bottom = frame.Y + text.Size / 2;
            // A positive shift moves the text up. Shift raises its upper bound to the lower one in
            // a frame too small for both, because Math.Clamp throws on reversed bounds.
            _shift.Y = Shift(_shift.Y, least: bottom - caret.Y, most: frame.Top - text.Size - caret.Y, forEnd: bottom - end.Y);
        }
        else
        {
            float right = frame.Right - CaretWidth;
            // Negated because the text moves left. In a frame from 0 to 100, a caret at 120 and an
            // end at 150 give a least of 23 and a shift of -23, which puts the caret at 97.
            _shift.X = -Shift(-_shift.X, least: caret.X - right, most: caret.X - frame.X, forEnd: end.X - right);
        }
        rect.AnchoredPosition += _shift;

        // Scrolls as little as needed to show the caret, and never past the end of the text.
        static float Shift(float now, float least, float most, float forEnd) =>
            Math.Clamp(Math.Clamp(now, least, Math.Max(least, most)), 0, Math.Max(0, forEnd));
    }

    /// <summary>Draws the caret.</summary>
    public void Draw(DrawList list)
    {
        // Visible for the first 0.6 of each unit of time since the last Show, so it stays lit
        // during typing.
        if (!IsFocused || Text.Alive() is not { } text || (Clock.Time - _typedAt) % 1 > 0.6) return;
        var place = text.PlaceOf(_caret + _composed.Length);
        list.Quad(list.State.Layer, list.State.Order, Texture.White, text.Transform.ToWorld2D,
            new Rect(place.X - CaretWidth / 2, place.Y - text.Size * 0.2f, CaretWidth, text.Size * 1.1f), new Rect(0, 0, 4, 4), text.Color);
    }

    private Rect OnScreen()
    {
        if (Transform is not RectTransform rect) return default;
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        // Local units per screen unit, measured by converting two neighbouring points. Dividing by
        // it turns local lengths into screen lengths: at 0.5, a width of 300 becomes 600. A zero
        // would make that division meaningless, so it gives the default rectangle.
        var scale = rect.ScreenToLocal(middle + Vector2.One) - rect.ScreenToLocal(middle);
        return scale.X == 0 || scale.Y == 0 ? default : Rect.Around(middle - rect.ScreenToLocal(middle) / scale, rect.Size / scale);
    }
}
