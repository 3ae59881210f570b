/*
 * Shows a character's toy mission with its progress, or the character's name and theme when there
 * is no mission. ChangeQuestInfo starts the flip animation, and DoChangeQuestInfo swaps the
 * contents partway through it by calling RefreshToyMission, which can also be called alone for a
 * change without the flip. The active state of the mission part doubles as the answer of
 * IsActiveQuestInfo, which the lobby's mission button asks before it opens its popup.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>The plate below the home in the middle: its toy's wish, or else the toy's name.</summary>
public sealed class DLobbyQuestInfoUI : Component
{
    /// <summary>The fraction of the flip animation at which the plate is edge-on and its text changes.</summary>
    private const float ChangesAt = 0.35f;

    [Wired] private GameObject _questInfoObj = null!, _characterInfoObj = null!, _titleObj = null!, _clearMark = null!;
    [Wired] private Label _characterThemeText = null!, _characterNameText = null!, _descriptionText = null!, _progressText = null!;
    [Wired] private DTextLabelController _title = null!;
    [Wired] private DSlicedGauge _progressGauge = null!;
    [Wired] private ClipPlayer _animation = null!;

    public bool IsActiveQuestInfo => _questInfoObj.ActiveSelf;

    protected override void OnStarted() => _title.text = StringDescriptor.GetString("Mission_ToyMission_Title_ToyMission");

    public void ChangeQuestInfo(int characterId, ToyMission? toyMission)
    {
        // While the plate is inactive the call does nothing and keeps nothing for later, so the
        // contents must then be set through RefreshToyMission.
        if (GameObject.ActiveInHierarchy) Routines.Start(DoChangeQuestInfo(characterId, toyMission));
    }

    public IEnumerator<Wait> DoChangeQuestInfo(int characterId, ToyMission? toyMission)
    {
        var clip = _animation.Clips[0];
        _animation.Play(clip.Name);
        // The wait follows the length of the clip: one of 2 seconds changes the text after 0.7
        // seconds.
        yield return Wait.Seconds(ChangesAt * clip.Length);
        // The plate may have been destroyed during the wait; Alive then gives null and the change
        // is dropped.
        this.Alive()?.RefreshToyMission(characterId, toyMission);
    }

    public void RefreshToyMission(int characterId, ToyMission? toyMission)
    {
        var character = GameData.CharacterDescriptorManager.Get(characterId);
        // No toy mission, one without a mission inside, and a mission id of 0 or less all become
        // null here, so the code below has a single case for showing the name.
        var mission = toyMission?.mission is { missionId: > 0 } real ? real : null;
        _questInfoObj.SetActive(mission != null);
        _titleObj.SetActive(mission != null);
        _characterInfoObj.SetActive(mission == null);
        if (mission == null)
        {
            (_characterNameText.Text, _characterThemeText.Text) = (character.Name, character.Theme);
            return;
        }
        string wish = StringDescriptor.GetString(mission.missionCondition, DStringUtil.CommaNumberText(mission.conditionCount));
        _descriptionText.Text = $"<color=#ff7200>[{StringDescriptor.GetString(character.NameKey)}]</color> {wish}";
        _progressText.Text = DApplicationVorna.At<DMissionControlSystem>().GetMissionAccomplishedText(mission);
        // The cast comes before the division to keep the fraction: 3 of 10 gives 0.3, where whole
        // numbers would give 0.
        _progressGauge.Fill((float)mission.accomplishedCount / mission.conditionCount);
        _clearMark.SetActive(mission.isAccomplished);
    }
}
