/*
 * Shows a message with one button or a question with two, and holds every text twice: styled and
 * in a system font. PopupStart clears the callbacks and chooses which of the two sets is visible,
 * so callers must assign _onYes and _onNo after it. SetContents fills both sets, whichever is
 * showing. A click plays a sound, starts closing the popup and only then runs the callback.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A message with one button, or a question with two.</summary>
public sealed class DCommonPopup : DPopupBase
{
    public static readonly PopupAddress<DCommonPopup> Address = new("CommonPopup");

    public enum E_TYPE { NONE = -1, NOTICE, CONFIRM, COUNT }

    [Wired] private Button _closeBtn = null!, _yesBtn = null!, _noBtn = null!;
    [Wired] private DTextLabelController _contentsText = null!, _closeBtnText = null!, _yesBtnText = null!, _noBtnText = null!;
    [Wired] private DUITextController _contentsSystemText = null!, _closeBtnSysText = null!, _yesBtnSysText = null!, _noBtnSysText = null!;
    /// <summary>
    /// Only picks the sound in OnClickYes, because the close button and the yes button share that
    /// handler.
    /// </summary>
    private E_TYPE _currType = E_TYPE.NONE;

    /// <summary>Called when a button starts closing the popup. Reset on every opening.</summary>
    public Action? _onYes, _onNo;

    /// <summary>Text styles are downloaded content, so only the later scenes can rely on them.</summary>
    public static bool IsNeedSystemFontUIText() =>
        SceneController.Instance.CurrSceneHandler?.SceneName is not
            (VornaSceneName.Game or VornaSceneName.Lobby or VornaSceneName.Tutorial);

    protected override void OnAwake()
    {
        ShowTexts(false, false);
        // This popup also shows errors, while the requester may still hold a lock.
        _closeBtn.OnClickAddListener(OnClickYes, ignoreLocks: true);
        _yesBtn.OnClickAddListener(OnClickYes, ignoreLocks: true);
        _noBtn.OnClickAddListener(OnClickNo, ignoreLocks: true);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _onYes = _onNo = null;
        // Without a scene handler the scene name is null, which matches none of the three scenes,
        // so the system font is chosen.
        bool isSystem = IsNeedSystemFontUIText();
        ShowTexts(!isSystem, isSystem);
    }

    public void SetContents(string contents) => Write(_contentsText, _contentsSystemText, contents);

    /// <summary>Null or empty button texts use the defaults.</summary>
    public void SetContents(E_TYPE type, string? okText, string? noText)
    {
        _currType = type;
        // NONE and COUNT leave the buttons and their texts as they were.
        if (type is not (E_TYPE.NOTICE or E_TYPE.CONFIRM)) return;
        bool isQuestion = type == E_TYPE.CONFIRM;
        _closeBtn.GameObject.SetActive(!isQuestion);
        _yesBtn.GameObject.SetActive(isQuestion);
        _noBtn.GameObject.SetActive(isQuestion);
        if (isQuestion)
        {
            Write(_yesBtnText, _yesBtnSysText, Or(okText, COMMON_STRING_KEY.OK));
            Write(_noBtnText, _noBtnSysText, Or(noText, COMMON_STRING_KEY.CANCEL));
        }
        else Write(_closeBtnText, _closeBtnSysText, Or(okText, COMMON_STRING_KEY.CLOSE));
    }

    /// <summary>For a message that holds a player's name.</summary>
    public void ForceActiveSystemFontType()
    {
        // Swaps the message only; the buttons keep the font chosen in PopupStart, and the next
        // PopupStart chooses again for all texts.
        _contentsText.GameObject.SetActive(false);
        _contentsSystemText.GameObject.SetActive(true);
    }

    public void OnClickYes()
    {
        DSoundPlayer.PlayUICommonSound(_currType == E_TYPE.NOTICE ? DCommonSoundType.Close : DCommonSoundType.OK);
        // Copied before Close, so that a field changed during closing cannot alter which callback
        // runs.
        var onYes = _onYes;
        Close();
        onYes?.Invoke();
    }

    public void OnClickNo()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        var onNo = _onNo;
        Close();
        onNo?.Invoke();
    }

    /// <summary>
    /// Also used by DCommonTitlePopup. A missing common string gives an empty text, so the result
    /// is never null.
    /// </summary>
    internal static string Or(string? text, COMMON_STRING_KEY usual) =>
        string.IsNullOrEmpty(text) ? StringDescriptor.GetCommonString(usual) ?? "" : text;

    /// <summary>
    /// Fills the hidden copy too, which lets ForceActiveSystemFontType switch fonts without knowing
    /// the message.
    /// </summary>
    internal static void Write(DTextLabelController styled, DUITextController system, string text) =>
        (styled.text, system.Text) = (text, text);

    private void ShowTexts(bool styled, bool system)
    {
        foreach (var text in new[] { _contentsText, _closeBtnText, _yesBtnText, _noBtnText }) text.GameObject.SetActive(styled);
        foreach (var text in new[] { _contentsSystemText, _closeBtnSysText, _yesBtnSysText, _noBtnSysText })
            text.GameObject.SetActive(system);
    }
}
