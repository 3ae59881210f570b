/*
 * Lets the player type a name, has it checked and shows the accepted one on a second panel. The OK
 * button serves both panels: _isResult decides whether a click sends the name or closes the popup.
 * A name goes to the server only after CheckErrorOnClient has passed it. A refusal with a known
 * reason, from either side, ends in Warn, and the next edit clears that warning. _OnMakeNickname
 * runs after the close.
 */
using Vorna.Engine;
using Vorna.Protocol;
using static Vorna.Protocol.VORNA_ENUM_ErrCode;

namespace Vorna;

/// <summary>Asks a new player for a name, and shows it once the server has accepted it.</summary>
public sealed class DNicknamePopup : DPopupBase
{
    public static readonly PopupAddress<DNicknamePopup> Address = new("NicknamePopup");

    private static readonly Color OrignColor = Color.Parse("#784E2CFF"), WarningColor = Color.Parse("#FD5959FF");

    [Wired] private Label _titleText = null!;
    [Wired] private GameObject _resultNode = null!;
    [Wired] private DUITextController _resultNickName = null!;
    [Wired] private Label _resultDescription = null!;
    [Wired] private GameObject _inputNode = null!;
    [Wired] private Label _contentsText = null!;
    [Wired] private TextField _inputText = null!;
    [Wired] private Label _warningText = null!, _warningReInputText = null!, _descriptionLimitText = null!;
    [Wired] private Button _okBtn = null!;
    [Wired] private Label _okBtnText = null!;
    [Wired] private Image _disableOkImage = null!;
    /// <summary>
    /// False while the name is being typed, true once it is accepted. ShowResult sets it together
    /// with the two panels, so that the button's meaning matches what is on screen.
    /// </summary>
    private bool _isResult;

    /// <summary>Runs once, when the popup has closed.</summary>
    public Action? _OnMakeNickname;

    protected override void OnAwake()
    {
        // The second label sits below the disabled image, which may be inactive, so the search
        // includes inactive objects. If there is no such label, it is skipped.
        foreach (var text in new[] { _okBtnText, _disableOkImage.GetBelow<Label>(inactive: true) })
            if (text != null) text.Text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.OK)!;
        _okBtn.OnClickAddListener(OnClickOk);
        _inputText.Changed += OnInputText;
        // Submitting the field clicks the button, so both ways run through OnClickOk.
        _inputText.Submitted += _ => _okBtn.Click();
        OnInputText("");
        _inputText.Focus();
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        ShowResult(false);
        _titleText.Text = Text(1);
        _contentsText.Text = Text(2);
        _inputText.Placeholder!.GetBelow<TextBlock>(inactive: true)!.Text = Text(3);
        _descriptionLimitText.Text = Text(4);
        _warningReInputText.Text = Text(10);
        _resultDescription.Text = Text(11);
        // This doesn't raise Changed, so OnInputText is called by hand to switch OK off and remove
        // an old warning.
        _inputText.SetSilently("");
        OnInputText("");
        _inputText.Focus();
    }

    public void ActiveOkBtn(bool isActive)
    {
        // The disabled image and the button's own image take turns, so one of them shows in either
        // state.
        _disableOkImage.GameObject.SetActive(!isActive);
        _okBtn.Get<Image>()!.Enabled = isActive;
        _okBtn.Interactable = isActive;
    }

    public void OnInputText(string inputText)
    {
        _inputText.Text!.Color = OrignColor;
        // Only an empty field blocks the button. Spaces and special characters get through here
        // and are caught at the click.
        ActiveOkBtn(!string.IsNullOrEmpty(inputText));
        ShowWarning(false);
    }

    public void OnClickOk()
    {
        if (!_isResult)
        {
            OnReqMakeNickname();
            return;
        }
        Close();
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
    }

    public void OnReqMakeNickname()
    {
        if (!CheckErrorOnClient()) NetworkHandler.RequestChangeNickname(OnResMakeNickname, OnResErrorMakeNickname, _inputText.Value);
    }

    /// <summary>Shows a warning and returns true if the name fails the client's own checks.</summary>
    public bool CheckErrorOnClient()
    {
        // The first failed check decides the text: a name that fails both gets 9, not 14.
        if (DStringUtil.IsExistSpecialCharacter(_inputText.Value)) Warn(9);
        else if (DStringUtil.IsExistRegex(_inputText.Value, " ")) Warn(14);
        else
        {
            // Played only when the name passes, because Warn has a sound of its own.
            DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
            return false;
        }
        return true;
    }

    public void OnResMakeNickname(DResponse response)
    {
        ShowResult(true);
        // The response isn't read for the name. The input field still holds it, though its panel
        // is now hidden.
        _resultNickName.Text = _inputText.Value;
    }

    public void OnResErrorMakeNickname(DResponse response)
    {
        // Turns an error code into the number of a text: a name already taken gives 6, so Warn
        // shows Lobby_Tutorial_Desc_Nickname_6. Zero means that there is no text here for the
        // code, and the general error popup opens instead, so a new entry needs a number above 0.
        int text = (VORNA_ENUM_ErrCode)response.ErrorCode switch
        {
            ERR_INVALID_NICKNAME => 8,
            ERR_ALREADY_EXIST_NICKNAME => 6,
            ERR_HAS_SPECIAL_CHARACTER_NICKNAME => 9,
            ERR_EXCEED_MAX_LENGTH_NICKNAME => 7,
            ERR_NICKNAME_UNDER_MIN_LENGTH => 12,
            ERR_NICKNAME_EMPTY => 13,
            _ => 0
        };
        if (text > 0) Warn(text);
        else PopupManager.OpenErrorPopup(response);
    }

    public override void OnClose()
    {
        base.OnClose();
        // The callback is cleared before it runs, so a second close can't repeat it, and one that
        // it sets itself is kept.
        var onMakeNickname = _OnMakeNickname;
        _OnMakeNickname = null;
        onMakeNickname?.Invoke();
    }

    private void Warn(int text)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Warning);
        ShowWarning(true);
        _warningText.Text = Text(text);
        // The colour and the warning stay until the next edit, when OnInputText resets both.
        _inputText.Text!.Color = WarningColor;
        _inputText.Focus();
    }

    private void ShowWarning(bool shows)
    {
        _warningText.GameObject.SetActive(shows);
        _warningReInputText.GameObject.SetActive(shows);
    }

    private void ShowResult(bool isResult)
    {
        _isResult = isResult;
        _resultNode.SetActive(isResult);
        _inputNode.SetActive(!isResult);
    }

    private static string Text(int number) => StringDescriptor.GetString($"Lobby_Tutorial_Desc_Nickname_{number}");
}
