/*
 * Holds the toy to be shown and runs the machine's part of the opening before the result. The toy
 * comes from a pull's answer, from SetSelectCharacter or, for a maxed trick, from
 * SetMaxLevelReward, which leaves the machine out. Both ways lead through PrepareResult to the
 * routine DoResultGachaShow, and the skip button replaces a waiting routine with one that does not
 * wait. PopupStart remembers the music and the top bar and CloseAction brings them back, so
 * closing has to go through it.
 */
using Vorna.Engine;
using VORNA.Network;
using VORNA.Network.Request;

namespace Vorna;

/// <summary>
/// Shows a capsule opening and the toy in it: a new one, or one whose trick improves. Open it with a pull's answer or name the toy with
/// <see cref="SetSelectCharacter"/>, then <see cref="PlayGachaMechine"/>.
/// </summary>
public sealed partial class DGachaResultPopup : DPopupBase
{
    public static readonly PopupAddress<DGachaResultPopup> Address = new("Gacha/GachaResultPopup");

    private const string MachineSound = "SFX_UI_Gacha";

    [Wired] private float _gachaDelayTime;
    [Wired] private GameObject _commonBG = null!, _deco = null!;
    [Wired] private SkeletonGraphic _gachaMechineSpine = null!;
    [Wired] private Transform _steamHolder = null!, _doorHolder = null!;
    [Wired] private Button _closeButton = null!, _skipButton = null!;
    [Wired] private DSortingOrderComponent _characterSortingOrder = null!, _popoupSpineSortingOrder = null!, _resultExplainCanvas = null!;
    [Wired] private DSortingOrderComponent _gachaMechineSortingOrder = null!, _closeButtonSortingOrder = null!;

    private readonly HeldEffects _effects = new();
    /// <summary>
    /// Null until SetSelectCharacter or SetMaxLevelReward has run. The reveal reads it without a
    /// check.
    /// </summary>
    private GachaCharacter _gachaCharacter = null!;
    private bool _skipButtonOn = true, _isSkillMax;

    // A toy from the mail may also be opened from a stage's result, which has no top bar and its own music.
    private bool _hasHiddenTopUI;
    private string? _musicBefore;

    public static DGachaResultPopup? Open(Action? onClose = null, DResponse? response = null) =>
        Address.Open(response, onClose: onClose, priority: 100);

    /// <summary>Shows a toy whose trick is already maxed, then the tickets given instead. False if the error names no toy.</summary>
    public static bool ShowTicketsInstead(DResponse error)
    {
        // The reward travels inside the error's message. If it is missing or the toy is not in the
        // game data, nothing has been opened yet and the caller can still treat the answer as an
        // ordinary error.
        var instead = DNetworkClient.ParseErrorMessage<CharacterMaxSkillLevelReward>(error.ErrorMessage);
        if (instead?.reward is not { } tickets || GameData.CharacterDescriptorManager.Find(instead.characterId) == null)
            return false;

        // The tickets' popup opens from the close callback, so it follows the reveal and does not
        // cover it.
        var result = Open(() => DRewardPopup.Address.Open()?.SetReward(tickets, isConfirm: false, DRewardPopup.Type.SKILL_MAX_TICKET));
        result?.SetMaxLevelReward(instead);
        return result != null;
    }

    protected override void OnAwake()
    {
        _skipButton.OnClickAddListener(OnClickSkip);
        _closeButton.OnClickAddListener(CloseAction);
    }

    public override void SetupNetworkMessage(DResponse? response)
    {
        // Another kind of answer, or none, sets no toy, so the caller then has to name one itself.
        if (response?.GetResponseMessage<DoCharacterGachaInShop>() is not { } pull) return;
        SetSelectCharacter(pull.character, true);
        DGachaPopup.Address.Active?.RefreshGachaButton(pull.productList);
        SceneController.Instance.SceneMessageBroker.Publish(pull);
    }

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        // Both values are read before this method hides the bar and changes the music. If it runs
        // again before closing, |= and ??= keep the first values; plain assignments would remember
        // the hidden bar and the capsule's own music.
        _hasHiddenTopUI |= DCommonUI.Instance.IsTopUIActive;
        _musicBefore ??= DSoundPlayer.CurBGM;
        DCommonUI.Instance.SetActiveTopUI(false);
        // These offsets set the layers within the popup, with the close button at the top. The
        // effects take their orders relative to these components, so a changed offset moves its
        // effects too.
        _popoupSpineSortingOrder.SetSortingOrder(order, 5);
        _resultExplainCanvas.SetSortingOrder(order, 7);
        _gachaMechineSortingOrder.SetSortingOrder(order, 7);
        _characterSortingOrder.SetSortingOrder(order, 10);
        _closeButtonSortingOrder.SetSortingOrder(order, 15);
        HideResult();
        DSoundPlayer.PlayBGM("BGM_Gacha_1");
    }

    /// <summary>
    /// Also clears _isSkillMax, which an earlier SetMaxLevelReward may have left on and which would
    /// hide the gauge.
    /// </summary>
    public void SetSelectCharacter(GachaCharacter character, bool skipButton)
    {
        (_gachaCharacter, _skipButtonOn, _isSkillMax) = (character, skipButton, false);
        var storage = LocalStorage;
        // The check keeps an id from being added twice when the same toy is shown again.
        if (character.isNew && !storage.IsContainNewCharacter(character.id)) storage.AddNewCharacter(character.id);
    }

    public void PlayGachaMechine()
    {
        ShowGachaResult();
        // Played last, because PrepareResult returns all held effects and would take the spotlight
        // away again.
        _effects.Play("Effect_Gachya_Spotlight", Transform, _gachaMechineSortingOrder.SortingOrder - 1);
    }

    private void ShowGachaResult()
    {
        PrepareResult();
        ShowMachine(true);
        LoadSkeleton(_gachaMechineSpine, "gacha", EventHandler);
        _gachaMechineSpine.Split(["bottom"], _gachaMechineSortingOrder.SortingOrder, 2);   // room for light behind the capsule
        DSoundPlayer.PlaySound(MachineSound);
        // Has to come after PrepareResult, which stops all routines, and after LoadSkeleton,
        // because the routine reads the length of the machine's animation from the loaded data.
        StartRoutine(DoResultGachaShow(_gachaDelayTime, false));
    }

    /// <summary>Shows, without the machine, a toy whose trick is already maxed, so that tickets were given instead.</summary>
    public void SetMaxLevelReward(CharacterMaxSkillLevelReward maxLevelReward)
    {
        int id = maxLevelReward.characterId;
        // Built from the toy's id alone, so levels and scores keep their defaults. The trick's id
        // comes from the player's own toy, or is 0 if there is none. _isSkillMax has to be on
        // before PrepareResult, so that the gauge made from these defaults stays hidden.
        _gachaCharacter = new GachaCharacter { id = id, gachaSkill = new GachaSkill { id = User.GetCharacter(id)?.skill.id ?? 0 } };
        (_skipButtonOn, _isSkillMax) = (true, true);
        PrepareResult();
        StartRoutine(DoResultGachaShow(0, true));
    }

    private void ShowMachine(bool isShown)
    {
        _commonBG.SetActive(isShown);
        _deco.SetActive(isShown);
        _gachaMechineSpine.GameObject.SetActive(isShown);
        // The skip button comes back only if it was allowed when the toy was set.
        _skipButton.GameObject.SetActive(isShown && _skipButtonOn);
    }

    // The skin shows the toy's grade before the capsule opens.
    private void LoadSkeleton(SkeletonGraphic graphic, string name, Action<TrackEntry, SkeletonEvent> onEvent)
    {
        var toy = GameData.CharacterDescriptorManager.Find(_gachaCharacter.id);
        graphic.Data = DSpineUtil.GetSkeletonDataAssetReNewal(EDAssetBundle.UI_Spines, name, "");
        // An N2 toy takes its skin from its first block colour. Other grades except S, and ids
        // without a descriptor, get the default skin.
        graphic.Skin = toy?.Grade switch
        {
            "S" => "royal",
            "N2" => $"plain_{toy.BlockColorList[0].ColorName}",
            _ => "default"
        };
        // Attached after the data has been assigned. Without a player no events arrive; for the
        // opening skeleton DoResultGachaShow then shows the card itself.
        if (graphic.Player is { } player) player.Fired += onEvent;
    }

    private void EventHandler(TrackEntry entry, SkeletonEvent e)
    {
        int order = _gachaMechineSortingOrder.SortingOrder;
        switch (e.Name)
        {
            case "ga_key_steam":
                _effects.Play("Effect_Gachya_Smoke", _steamHolder, order + 3);
                break;
            case "ga_key_open_door":
                // Skipping ends when the door opens, as the result is about to follow.
                _skipButton.GameObject.SetActive(false);
                _effects.Play("Effect_Gachya_Open", _doorHolder, order + 4);
                break;
        }
    }

    private void OnClickSkip()
    {
        // The machine is inactive once the result is shown, so a late click cannot start the
        // reveal again.
        if (!_gachaMechineSpine.IsActive) return;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DSoundPlayer.StopSound(MachineSound);
        // The routine still waiting for the machine has to go first, or it would run the result a
        // second time.
        StopRoutines();
        StartRoutine(DoResultGachaShow(0, true));
    }

    public void CloseAction()
    {
        // The bar returns only if it was visible before. Both memories are cleared afterwards, so
        // that the next PopupStart records new ones.
        DCommonUI.Instance.SetActiveTopUI(_hasHiddenTopUI);
        if (_musicBefore != null) DSoundPlayer.PlayBGM(_musicBefore);
        (_hasHiddenTopUI, _musicBefore) = (false, null);
        CloseWithSoundCancel();
    }

    public override void Dispose()
    {
        base.Dispose();
        _effects.ReturnAll();
        DSoundPlayer.StopSound(MachineSound);
    }
}
