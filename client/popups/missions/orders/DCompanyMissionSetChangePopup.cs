/*
 * Asks for consent through two buttons and calls OnOk after the first, while the second just
 * closes.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Asks before another order replaces the running one.</summary>
public sealed class DCompanyMissionSetChangePopup : DPopupBase
{
    public static readonly PopupAddress<DCompanyMissionSetChangePopup> Address = new("CompanyMission/CompanyMissionSetChangePopup");

    [Wired] private Button _okBtn = null!, _cancelBtn = null!;

    public Action? OnOk { get; set; }

    protected override void OnAwake()
    {
        _okBtn.OnClickAddListener(OnClickOk);
        _cancelBtn.OnClickAddListener(CloseWithSoundCancel);
    }

    public void SetOnOk(Action onOk) => OnOk = onOk;

    private void OnClickOk()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // Closes before the callback, so whatever OnOk opens or requests does not start underneath
        // this question. Without a callback it simply closes.
        Close();
        OnOk?.Invoke();
    }
}
