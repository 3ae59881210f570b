/*
 * Announces the new day and offers a single button, which plays a sound, closes this window
 * through DTopMostUI and then loads the lobby by way of the eye catch. OpenUI looks up fonts and
 * texts at each showing.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Tells the player that a new day has begun and the lobby must reload.</summary>
public sealed class DDailyResetUI : Component
{
    [Wired] private Button _okBtn = null!;
    [Wired] private DTextLabelController _title = null!, _desc = null!, _okText = null!;

    /// <summary>
    /// Ignores locks because this button is the window's only way on; a lock held elsewhere would
    /// otherwise leave the player stuck.
    /// </summary>
    protected override void OnCreated() => _okBtn.OnClickAddListener(OnClickDailyReset, ignoreLocks: true);

    public void OpenUI()
    {
        foreach (var text in new[] { _title, _desc, _okText }) text.RefreshFont();
        _title.text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.ALERT)!;
        _desc.text = StringDescriptor.GetString("All_Desc_DailyReset");
        _okText.text = StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!;
    }

    public void OnClickDailyReset()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Cancel);
        DTopMostUI.Instance.CloseDailyResetUI();
        SceneController.Instance.LoadSceneWithEyeCatch(VornaSceneName.Lobby, VornaSceneName.DailyReset, Enum_LoadSceneMode.Additive);
    }
}
