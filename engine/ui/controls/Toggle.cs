namespace Vorna.Engine;

/// <summary>On or off; each click changes it.</summary>
public class Toggle : Pressable, IPointerClick
{
    private bool _isOn;

    /// <summary>Objects that are shown only while it is on, and only while it is off.</summary>
    [Wired] public GameObject? OnMark { get; set; }
    [Wired] public GameObject? OffMark { get; set; }

    /// <summary>A change raises <see cref="Changed"/>.</summary>
    [Wired]
    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            SetSilently(value);
            Guard.Raise(Changed, value);
        }
    }

    public event Action<bool>? Changed;

    public void SetSilently(bool value)
    {
        _isOn = value;
        ShowMarks();
    }

    protected internal override void OnCreated() => ShowMarks();

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (Interactable) IsOn = !IsOn;
    }

    private void ShowMarks()
    {
        OnMark.Alive()?.SetActive(_isOn);
        OffMark.Alive()?.SetActive(!_isOn);
    }
}
