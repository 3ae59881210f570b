using Vorna.Engine;

namespace Vorna;

/// <summary>A short message that closes after a delay or when touched.</summary>
public sealed class DPopupToastMsg : DPopupBase
{
    public static readonly PopupAddress<DPopupToastMsg> Address = new("PopupToastMsg");

    [Wired] private Label _contentsText = null!;
    [Wired] private Button _button = null!;

    protected override void OnAwake() => _button.OnClickAddListener(OnClickOK);

    /// <summary>Null leaves the text as it is.</summary>
    public void SetContents(string? contents)
    {
        if (contents != null) _contentsText.Text = contents;
    }

    public void OnClickOK()
    {
        _onOK?.Invoke();
        Close();
    }

    // Agreed names that nothing uses at present.
    public void OnClickClose() => Close();
}
