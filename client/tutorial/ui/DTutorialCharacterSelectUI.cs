/*
 * Offers two toys and sends the chosen one to the server. SetPopupInfo fills both slots and clears
 * the choice, Select records it and reveals the OK button, and OnClickOK sends the request. The
 * response opens the capsule popup and closes the tutorial's popup; the tutorial advances only
 * when OnGachaResultOK is called. _selectIndex and _isAsking decide which clicks count.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>The choice of the first toy, which then comes out of a capsule.</summary>
public sealed class DTutorialCharacterSelectUI : DTutorialBaseUI
{
    [Wired]
    public sealed class DTutorialCharacterSelect
    {
        [Wired] private SkeletonGraphic _characterSpine = null!;
        [Wired] private Button _selectButton = null!;
        [Wired] private DTextLabelController _characterNameText = null!;
        [Wired] private GameObject _selectMark = null!;
        [Wired] private Image _alcove = null!, _trickIcon = null!;
        [Wired] private Label _trickText = null!;

        /// <summary>The slot stays empty for an unknown toy id.</summary>
        public void Init(int characterId, Action onClick)
        {
            var toy = GameData.CharacterDescriptorManager.Find(characterId);
            // An unknown id hides the button and leaves the rest of the slot untouched.
            _selectButton.GameObject.SetActive(toy != null);
            if (toy == null) return;
            _selectButton.OnClickAddListener(onClick);
            _selectMark.SetActive(false);
            _characterNameText.text = StringDescriptor.GetString(toy.NameKey);
            // If there is no alcove picture for the toy's first block colour, the present one
            // stays.
            _alcove.Sprite = Resources.Find<Sprite>($"tutorial/alcove_{toy.BlockColorList[0].ColorName}") ?? _alcove.Sprite;
            _trickIcon.Sprite = Resources.Load<Sprite>($"tricks/icons/{toy.ResourceId}");
            _trickText.Text = StringDescriptor.GetString($"Skill_Name_{characterId}");
            DUIUtil.SetCharacterSpine(_characterSpine, characterId, toy.InGameAni1);
        }

        public void SetSelect(bool selected)
        {
            _selectMark.SetActive(selected);
            if (_characterSpine.Player is not { } player) return;
            // A selected toy plays its reaction once, with the idle loop queued behind it; a
            // deselected one returns to idle directly.
            player.Set(0, selected ? "react_0" : DTutorialSystem.IdleMotion, loop: !selected);
            if (selected) player.Add(0, DTutorialSystem.IdleMotion, loop: true);
        }
    }

    [Wired] private DTextLabelController _infoText = null!, _okButtonText = null!;
    [Wired] private Button _okButton = null!;
    [Wired] private DTutorialCharacterSelect[] _characterSelects = [];

    /// <summary>
    /// -1 means that nothing is chosen; otherwise this indexes both _characterSelects and
    /// TutorialSystem.CharacterIDs, so the two must keep the same order.
    /// </summary>
    private int _selectIndex = -1;
    private bool _isAsking;

    protected override bool HasOwnButtons => true;

    protected override void OnCreated()
    {
        _okButton.OnClickAddListener(OnClickOK);
        _infoText.text = StringDescriptor.GetString("All_Tutorial_Popup_Character1");
        _okButtonText.text = StringDescriptor.GetString("All_Tutorial_Popup_ChoiceButton2");
    }

    public override void SetPopupInfo(TutorialPopupNode popupNode, DTutorialPopup popup)
    {
        base.SetPopupInfo(popupNode, popup);
        // Hidden until Select runs, since there is nothing to confirm yet.
        _okButton.GameObject.SetActive(false);
        InitTutorialCharacterSelect(TutorialSystem.CharacterIDs.ElementAtOrDefault(0), TutorialSystem.CharacterIDs.ElementAtOrDefault(1));
    }

    /// <summary>
    /// Needs at least two entries in _characterSelects.
    /// </summary>
    public void InitTutorialCharacterSelect(int firstId, int secondId)
    {
        _characterSelects[0].Init(firstId, OnClickSelect1);
        _characterSelects[1].Init(secondId, OnClickSelect2);
        (_selectIndex, _isAsking) = (-1, false);
    }

    public void OnClickSelect1() => Select(0);
    public void OnClickSelect2() => Select(1);

    private void Select(int index)
    {
        // A second click on the same toy would replay its reaction, and a change during the
        // request would show a toy other than the one asked for.
        if (_selectIndex == index || _isAsking) return;
        PlayOK();
        _selectIndex = index;
        _okButton.GameObject.SetActive(true);
        for (int i = 0; i < _characterSelects.Length; i++) _characterSelects[i].SetSelect(i == index);
    }

    public void OnClickOK()
    {
        if (_selectIndex < 0 || _isAsking) return;
        _isAsking = true;
        // OnEnded clears the flag, so the player can choose and confirm again after a request that
        // brought no toy.
        NetworkHandler.RequestSelectTutorialCharacter(OnResSelectTutorialCharacter, TutorialSystem.CharacterIDs[_selectIndex])
            .OnEnded(() => _isAsking = false);
    }

    public void OnResSelectTutorialCharacter(DResponse response)
    {
        var toy = response.GetResponseMessage<SelectTutorialCharacter>()!.character;
        // The capsule popup takes a GachaCharacter, so the server's toy is copied into one and
        // marked as new.
        var drawn = new GachaCharacter
        {
            id = toy.id,
            isNew = true,
            curBlockScore = toy.blockScore,
            gachaSkill = new() { id = toy.skill.id },
        };
        var capsule = DGachaResultPopup.Open(OnGachaResultOK)!;
        capsule.SetSelectCharacter(drawn, skipButton: false);
        capsule.PlayGachaMechine();
        TutorialSystem.SelectCharacterID = toy.id;
        // This closes the page without advancing; the step changes after the capsule.
        _tutorialPopup.Close();
        Publisher.UserInflowIndex(VORNA_ENUM_GameFlow.TUTORIAL_P_01);
    }

    public void OnGachaResultOK()
    {
        PlayOK();
        TutorialSystem.MoveNextStep();
    }
}
