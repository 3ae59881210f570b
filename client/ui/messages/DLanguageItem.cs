/*
 * One option of the language popup, with a flag, a label and a check mark, identified by an index
 * that is cast straight to EDLanguageType. DLanguagePopup calls Initialize and SetCheck whenever
 * it starts. A click checks this item first and then has the popup uncheck the others, and IsCheck
 * holds the choice until the popup's OK button reads it.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A language option, labelled in that language.</summary>
public sealed class DLanguageItem : Component
{
    /// <summary>
    /// Indexed by the value of EDLanguageType, so the order must follow that enum; value 1 loads
    /// Img_Language_English_001.
    /// </summary>
    private static readonly string[] FlagNames = ["Japanese", "English", "Korean", "Taiwanese", "Thai"];

    [Wired] private Button _selectBtn = null!;
    [Wired] private Image _checkImage = null!;
    [Wired] private DUITextController _languageText = null!;
    [Wired] private Image _flagImage = null!, _backgroundImage = null!, _selectBgImage = null!;
    private int _index = -1;
    private DLanguagePopup? _languagePopup;

    public bool IsCheck { get; private set; }

    public void Initialize(int index, DLanguagePopup languagePopup)
    {
        (_index, _languagePopup) = (index, languagePopup);
        _selectBtn.OnClickAddListener(OnClickSelect);
        _languageText.Text =
            StringDescriptor.GetString("All_Common_Item_Language", (EDLanguageType)index);
        SetFlag((EDLanguageType)index);
    }

    public void SetFlag(EDLanguageType languageType)
    {
        // The unsigned cast turns a negative value into a huge one, so one comparison rejects both
        // ends and the old flag stays.
        if ((uint)languageType < (uint)FlagNames.Length)
            _flagImage.Sprite = Resources.Load<Sprite>($"ResourcesSprite/Img_Language_{FlagNames[(int)languageType]}_001");
    }

    public void OnClickSelect()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        SetCheck(true);
        _languagePopup!.UnCheckAllLanguageItems(_index);
    }

    public void SetCheck(bool isCheck)
    {
        IsCheck = isCheck;
        _checkImage.GameObject.SetActive(isCheck);
        _selectBgImage.GameObject.SetActive(isCheck);
        _backgroundImage.GameObject.SetActive(!isCheck);
    }
}
