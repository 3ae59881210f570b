/*
 * Lets the player choose one language and stores it in OptionData. OnAwake collects the items,
 * PopupStart numbers them by position and checks the current language, clicks move the check, and
 * OnClickOk reads it back. In the plain style OK closes the popup, and OnClose saves. In confirm
 * style a different language is saved and the game restarts, whereas the current one only brings
 * up a message.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The choice of language: at the first start, and later from the options.</summary>
public sealed class DLanguagePopup : DPopupBase
{
    public static readonly PopupAddress<DLanguagePopup> Address = new("LanguagePopup");

    // Release builds list one language fewer.
    private static readonly Vector2 TestPhaseNodePos = new(0, 194), TestPhaseTextPos = new(0, 236),
        RealPhaseNodePos = new(0, 132), RealPhaseTextPos = new(0, 204);

    [Wired] private Button _okBtn = null!, _closeBtn = null!;
    [Wired] private DUITextController _title = null!, _desc = null!, _closeBtnText = null!, _okBtnText = null!;
    [Wired] private RectTransform _languageNode = null!;
    private List<DLanguageItem> _languageItemList = [];
    private bool _isConfirmStyle;

    protected override void OnAwake()
    {
        _okBtn.OnClickAddListener(OnClickOk);
        _closeBtn.OnClickAddListener(Close);
        _okBtnText.Text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.OK)!;
        _closeBtnText.Text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
        // Positions in this list are cast to EDLanguageType, so the order must match the enum.
        // Inactive items are included because a missing one would shift all those after it.
        _languageItemList = GetAllBelow<DLanguageItem>(inactive: true);
    }

    /// <summary>
    /// In confirm style, used from the options, the popup can be cancelled and a change restarts the game. Otherwise OK just saves and
    /// closes.
    /// </summary>
    public void SetConfirmStyle(bool isConfirm)
    {
        _isConfirmStyle = isConfirm;
        _closeBtn.GameObject.SetActive(isConfirm);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        for (int i = 0; i < _languageItemList.Count; i++)
        {
            _languageItemList[i].Initialize(i, this);
            _languageItemList[i].SetCheck((int)OptionData.LanguageType == i);
        }
        SetRealPhaseList(DVornaConfig.servicePhase == Phase.ReleasePhase);
        _title.Text = StringDescriptor.GetString("All_Common_Title_Language");
        _desc.Text = StringDescriptor.GetString("All_Common_Desc_Language");
    }

    public void SetRealPhaseList(bool isRealPhase)
    {
        // Hidden rather than removed from the list, so the other items keep their index.
        _languageItemList[(int)EDLanguageType.KO].GameObject.SetActive(!isRealPhase);
        // With one language fewer the list moves from y 194 to 132 and the description from 236 to
        // 204.
        _languageNode.AnchoredPosition = isRealPhase ? RealPhaseNodePos : TestPhaseNodePos;
        ((RectTransform)_desc.Transform).AnchoredPosition = isRealPhase ? RealPhaseTextPos : TestPhaseTextPos;
    }

    /// <summary>
    /// FindIndex gives -1 when nothing is checked; OnClickOk compares the result with NONE.
    /// </summary>
    public EDLanguageType GetCurrSelectedLanguageType() => (EDLanguageType)_languageItemList.FindIndex(item => item.IsCheck);

    public void UnCheckAllLanguageItems(int exceptionIndex)
    {
        for (int i = 0; i < _languageItemList.Count; i++)
            if (i != exceptionIndex) _languageItemList[i].SetCheck(false);
    }

    public void OnClickOk()
    {
        var selected = GetCurrSelectedLanguageType();
        // Without a selection the popup stays open and nothing is stored.
        if (selected == EDLanguageType.NONE) return;
        if (!_isConfirmStyle)
        {
            // Only assigns the value; writing it out is left to OnClose.
            OptionData.LanguageType = selected;
            Close();
        }
        else if (selected != OptionData.LanguageType)
        {
            DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
            OptionData.LanguageType = selected;
            OptionData.SaveData();   // the restart closes this popup without calling OnClose
            GameData.Link();         // refreshes looked-up texts, because the restart keeps the tables
            App.ResetApp();
        }
        else
        {
            DSoundPlayer.PlayUICommonSound(DCommonSoundType.Warning);
            // The popup stays open below this message, so the player can still choose another
            // language or cancel.
            PopupManager.OpenCommonPopup(StringDescriptor.GetString("All_Option_Error_SameLanguage"));
        }
    }

    public override void Close()
    {
        base.Close();
        // Heard for the close button and also for OK in the plain style, which is why that branch
        // of OnClickOk plays no sound of its own.
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
    }

    public override void OnClose()
    {
        // Runs after a cancelled choice too, where this popup has left LanguageType unchanged.
        OptionData.SaveData();
        base.OnClose();
    }
}
