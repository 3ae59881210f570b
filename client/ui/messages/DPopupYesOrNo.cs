using Vorna.Engine;

namespace Vorna;

/// <summary>A short question.</summary>
public sealed class DPopupYesOrNo : DPopupBase
{
    public static readonly PopupAddress<DPopupYesOrNo> Address = new("PopupYesOrNo");

    [Wired] private Label _contentsText = null!;
    [Wired] private Button _yesBtn = null!, _noBtn = null!;

    /// <summary>Opens the tutorial's popup; the tutorial's system provides it.</summary>
    public static Action? OnTutorial { get; set; }

    protected override void OnAwake()
    {
        _yesBtn.OnClickAddListener(OnClickOK);
        _noBtn.OnClickAddListener(OnClickClose);
    }

    protected override void OnStarted()
    {
        _yesBtn.GetBelow<Label>()!.Text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.OK)!;
        _noBtn.GetBelow<Label>()!.Text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CANCEL)!;
    }

    /// <summary>Null leaves the text as it is.</summary>
    public void SetContents(string? contents)
    {
        if (contents != null) _contentsText.Text = contents;
    }

    public void OnClickOK()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        _onOK?.Invoke();
        Close();
    }

    public void OnClickClose()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        Close();
    }

    // Agreed names that nothing uses at present.
    public void OnClickTutorial() => OnTutorial?.Invoke();
}
