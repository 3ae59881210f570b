using System.Numerics;

namespace Vorna.Engine;

/// <summary>One of several texts, chosen from a list that a click unfolds.</summary>
public sealed class Dropdown : Pressable, IPointerClick
{
    private const int MaxRows = 16;

    private List<string> _options = [];
    private GameObject? _openMenu;
    private bool _isClosing;

    [Wired] public TextBlock Caption { get; set; } = null!;

    /// <summary>A canvas over everything, with a button that takes the clicks beside its <see cref="NameList"/>.</summary>
    [Wired] public GameObject Menu { get; set; } = null!;

    public IReadOnlyList<string> Options => _options;

    /// <summary>The selected index, clamped to the options; -1 for no selection. A change raises <see cref="Changed"/>.</summary>
    public int Value
    {
        get => _value;
        set
        {
            int before = _value;
            SetSilently(value);
            if (_value != before) Guard.Raise(Changed, _value);
        }
    }
    private int _value = -1;

    /// <summary>Empty while none is chosen.</summary>
    public string Chosen => _value < 0 ? "" : _options[_value];

    public event Action<int>? Changed;

    /// <summary>Keeps the index, clamped to the new entries, and raises no event.</summary>
    public void SetOptions(IEnumerable<string> options)
    {
        _options = [.. options];
        SetSilently(_value);
    }

    public void SetSilently(int value) => Choose(Math.Min(Math.Max(value, 0), _options.Count - 1));

    /// <summary>Selects the option with that text, or else the first one.</summary>
    public void SetSilently(string text) => SetSilently(_options.IndexOf(text));

    /// <summary>Clears the selection, so that any following choice raises <see cref="Changed"/>.</summary>
    public void ClearChoice() => Choose(-1);

    private void Choose(int value)
    {
        _value = value;
        Caption.Text = value < 0 ? "…" : Chosen;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!Interactable || _openMenu != null || _options.Count == 0) return;
        _openMenu = Menu.Instantiate();
        _openMenu.Get<Button>()!.Clicked += () => _isClosing = true;
        var list = _openMenu.GetBelow<NameList>()!;
        list.SetItems(_options.Select(option => new NamedItem(option)));
        list.Select(_value);
        list.Selected += position =>
        {
            _isClosing = true;
            Value = position;
        };
        Place((RectTransform)list.Transform, Math.Min(_options.Count, MaxRows) * list.Sample.Height);
    }

    /// <summary>Below this control, or as far down as the screen allows.</summary>
    private void Place(RectTransform list, float height)
    {
        var own = ((RectTransform)Transform).Rect;
        var corner = Canvas.WorldToScreen(Transform, Transform.LocalToWorld(new Vector3(own.X, own.Y, 0)));
        list.AnchorMin = list.AnchorMax = list.Pivot = Vector2.Zero;
        list.Size = new Vector2(own.Width, height);
        list.AnchoredPosition = corner with { Y = Math.Max(0, corner.Y - height) };
    }

    // Closing earlier would let the same click reach what lies below the menu.
    protected internal override void OnLateFrame()
    {
        if (_isClosing) CloseMenu();
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        CloseMenu();
    }

    private void CloseMenu()
    {
        _openMenu.Alive()?.Destroy();
        (_openMenu, _isClosing) = (null, false);
    }
}
