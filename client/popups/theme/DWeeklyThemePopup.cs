/*
 * Connects the popup's three buttons to their handlers when it awakes. Back and character both end
 * in Close, the second with a sound, while gacha calls DGachaPopup.Enter and has no Close of its
 * own, so what becomes of this popup then isn't decided here.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The toys of the week and their bonuses. The caller fills its two lists.</summary>
public sealed class DWeeklyThemePopup : DPopupBase
{
    public static readonly PopupAddress<DWeeklyThemePopup> Address = new("WeeklyThemePopup/WeeklyThemePopup");

    [Wired] private Button _backButton = null!, _characterButton = null!, _gachaButton = null!;

    protected override void OnAwake()
    {
        _backButton.OnClickAddListener(OnClickBack);
        _characterButton.OnClickAddListener(OnClickCharacter);
        _gachaButton.OnClickAddListener(OnClickGacha);
    }

    public void OnClickBack() => Close();

    public void OnClickCharacter()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        Close();
    }

    public void OnClickGacha()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DGachaPopup.Enter();
    }
}
