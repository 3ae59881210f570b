/*
 * Shows one toy's name, mission level and picture, and sends its button's click back to the popup
 * that filled it. SetInfo can run again on the same slot, since the popup rents slots from a pool
 * and returns them.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>A toy that has a new wish.</summary>
public sealed class DMissionIssueSlot : Component
{
    [Wired] private Image _thumbnail = null!;
    [Wired] private Label _name = null!, _missionLevel = null!;
    [Wired] private Button _goToButton = null!;

    private int _characterId;
    private DMissionIssuePopup? _popup;

    protected override void OnCreated() => _goToButton.OnClickAddListener(GoToCharacterOnLobby);

    /// <summary>
    /// Replaces both the popup and the id, so a reused slot leads to its new toy. Before the first
    /// call a click just plays its sound.
    /// </summary>
    public void SetInfo(ToyMission toyMission, DMissionIssuePopup popup)
    {
        var gameData = GameData;
        (_popup, _characterId) = (popup, toyMission.characterId);
        _name.Text = gameData.CharacterDescriptorManager.Get(_characterId).Name;
        _missionLevel.Text = gameData.StringDescriptorManager.GetString("Mission_ToyMission_PopUp_MissionLevel", toyMission.missionLevel);
        DSpriteUtil.SetCharacterHalfThumbnail(_thumbnail, _characterId, Enum_Direction.Right);
    }

    public void GoToCharacterOnLobby()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        _popup?.MoveToDioramaView(_characterId);
    }
}
