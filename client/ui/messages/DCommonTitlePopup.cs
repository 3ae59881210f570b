using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A message or question with a title, and optionally an icon or a second text.</summary>
public sealed class DCommonTitlePopup : DPopupBase
{
    public static readonly PopupAddress<DCommonTitlePopup> Address = new("CommonTitlePopup");

    public enum E_TYPE { NONE = -1, NOTICE, CONFIRM, ICON_CONFIRM, COUNT }

    private static readonly Vector2 CONTENTS_ORIGIN_POS = default, CONTENTS_ORIGIN_SIZE = new(450, 230);
    private static readonly Vector2 CONTENTS_WITH_ICON_POS = new(0, -60), CONTENTS_WITH_ICON_SIZE = new(450, 160);

    [Wired] private Button _yesBtn = null!, _noBtn = null!;
    [Wired] private Image _itemIcon = null!;
    [Wired] private DTextLabelController _titleText = null!, _contentsText = null!, _yesBtnText = null!, _noBtnText = null!;
    [Wired] private DUITextController _titleSysText = null!, _contentsSysText = null!, _yesBtnSysText = null!, _noBtnSysText = null!;
    [Wired] private GameObject _doubleTextPanel = null!;
    [Wired] private DTextLabelController _topText = null!, _bottomText = null!;

    public int Age { get; set; }

    /// <summary>Called when a button starts closing the popup. Reset on every opening.</summary>
    public Action? _onYes, _onNo;

    /// <summary>The button only calls back, and the popup stays.</summary>
    public bool IgnoreYesClose { get; set; }
    /// <inheritdoc cref="IgnoreYesClose"/>
    public bool IgnoreNoClose { get; set; }

    protected override void OnAwake()
    {
        foreach (var text in new[] { _titleText, _contentsText, _yesBtnText, _noBtnText }) text.GameObject.SetActive(false);
        foreach (var text in new[] { _titleSysText, _contentsSysText, _yesBtnSysText, _noBtnSysText }) text.GameObject.SetActive(false);
        // This popup also shows errors, while the requester may still hold a lock.
        _yesBtn.OnClickAddListener(OnClickYes, ignoreLocks: true);
        _noBtn.OnClickAddListener(OnClickNo, ignoreLocks: true);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        IgnoreYesClose = IgnoreNoClose = false;
        _onYes = _onNo = null;
        bool isSystem = DCommonPopup.IsNeedSystemFontUIText();
        SetStateSysFontUI(isSystem, isSystem, isSystem, isSystem);
    }

    /// <summary>Null or empty button texts use the defaults.</summary>
    /// <param name="type">NOTICE has one button, the others two.</param>
    /// <param name="title">The heading.</param>
    /// <param name="contents">The message.</param>
    /// <param name="okText">The primary button's text.</param>
    /// <param name="noText">The secondary button's text.</param>
    /// <param name="bottomContents">An optional second part of the message.</param>
    public void SetPopupInfo(E_TYPE type, string title, string contents, string? okText, string? noText, string? bottomContents)
    {
        DCommonPopup.Write(_titleText, _titleSysText, title);
        DCommonPopup.Write(_contentsText, _contentsSysText, contents);
        bool isDouble = !string.IsNullOrEmpty(bottomContents);
        _doubleTextPanel.SetActive(isDouble);
        if (isDouble)
        {
            _contentsText.GameObject.SetActive(false);
            _contentsSysText.GameObject.SetActive(false);
            (_topText.text, _bottomText.text) = (contents, bottomContents!);
        }
        if (type is not (E_TYPE.NOTICE or E_TYPE.CONFIRM or E_TYPE.ICON_CONFIRM)) return;
        _noBtn.GameObject.SetActive(type != E_TYPE.NOTICE);
        DCommonPopup.Write(_yesBtnText, _yesBtnSysText, DCommonPopup.Or(okText, COMMON_STRING_KEY.OK));
        DCommonPopup.Write(_noBtnText, _noBtnSysText, DCommonPopup.Or(noText, COMMON_STRING_KEY.CANCEL));
        IconState(type == E_TYPE.ICON_CONFIRM);
    }

    /// <summary>Shows or hides the icon, and resizes the text to match.</summary>
    public void IconState(bool isActive)
    {
        _itemIcon.GameObject.SetActive(isActive);
        foreach (var text in new Component[] { _contentsText, _contentsSysText })
        {
            var rect = (RectTransform)text.Transform;
            rect.AnchoredPosition = isActive ? CONTENTS_WITH_ICON_POS : CONTENTS_ORIGIN_POS;
            rect.SizeDelta = isActive ? CONTENTS_WITH_ICON_SIZE : CONTENTS_ORIGIN_SIZE;
        }
    }

    public void Icon(string IconName) => DUIUtil.SetItemIcon(_itemIcon, IconName, isSetNative: true);

    /// <summary>Chooses which texts are shown unstyled, as is needed for players' names.</summary>
    public void SetStateSysFontUI(bool IsContent, bool isTitle, bool isOkText, bool isCancelText)
    {
        Show(_contentsText, _contentsSysText, IsContent);
        Show(_titleText, _titleSysText, isTitle);
        Show(_yesBtnText, _yesBtnSysText, isOkText);
        Show(_noBtnText, _noBtnSysText, isCancelText);

        static void Show(DTextLabelController styled, DUITextController system, bool isSystem)
        {
            styled.GameObject.SetActive(!isSystem);
            system.GameObject.SetActive(isSystem);
        }
    }

    public void OnClickYes()
    {
        var onYes = _onYes;
        if (!IgnoreYesClose) Close();
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        onYes?.Invoke();
    }

    public void OnClickNo()
    {
        var onNo = _onNo;
        if (!IgnoreNoClose) Close();
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        onNo?.Invoke();
    }
}
