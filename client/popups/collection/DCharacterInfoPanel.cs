/*
 * Shows one toy and keeps its level, trick and buttons in step with the player's data. FillInfo is
 * the way in: it stores the toy, fills both halves and then either celebrates a level cap just
 * raised or, if asked, reloads the preview. Refill fetches the same toy again from User when the
 * panel is enabled or its lock is released. The buttons only open other popups; their results come
 * back through FillInfo. Disabling the panel drops the lock, the effects and the timer.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>The selected toy with its level and its trick, and the ways to raise both.</summary>
public sealed partial class DCharacterInfoPanel : Component
{
    private const string MAX_TEXT = "Max", PointerEffect = "Effect_Tutorial_LevelLock";
    private const float UnlockTextSeconds = 2;

    [Wired] private SkeletonGraphic _characterPreview = null!;
    [Wired] private Image _alcove = null!, _skillIcon = null!;
    [Wired] private Transform _effectHolder = null!;
    [Wired] private DSlicedGauge _levelProgressBar = null!, _skillProgressBar = null!;
    [Wired] private Label _levelProgressText = null!, _levelRateText = null!, _skillProgressText = null!, _skillRateText = null!;
    [Wired] private Label _skillDescText = null!, _skillNameText = null!, _bonusText = null!, _bonusValueText = null!, _priceText = null!;
    [Wired] private GameObject _unlockLabel = null!, _priceLabel = null!;
    [Wired] private Button _levelUpBtn = null!, _levelUnlockBtn = null!, _skillUpBtn = null!;
    [Wired] private DSortingOrderComponent _levelUpBtnSortingOrder = null!, _unlockBtnSortingOrder = null!;

    /// <summary>
    /// Kept in separate holders because PointAt returns everything in the holder it is given.
    /// Clearing one pointer thus leaves the other and the level-up effects alone.
    /// </summary>
    private readonly HeldEffects _levelUpMarkEffect = new(), _levelUnlockMarkEffect = new(), _levelupEffects = new();
    private Routine _unlockDisplayScheduler;
    /// <summary>
    /// _isUnLockLevel is on from the click on the unlock button until its popup ends or FillInfo
    /// sees the raised cap.
    /// </summary>
    private bool _isLockRefresh, _isUnLockLevel;

    public Character? CurrentCharacter { get; private set; }

    protected override void OnCreated()
    {
        _levelUnlockBtn.OnClickAddListener(OnClickLevelUnlock);
        _levelUpBtn.OnClickAddListener(OnClickLevelUp);
        _skillUpBtn.OnClickAddListener(() => OpenTickets(VORNA_ENUM_Item.CHARACTER_SKILL_TICKET));
    }

    protected override void OnEnabled() => Refill(isMotion: true);

    protected override void OnDisabled()
    {
        // Gives input back if the panel closes during a ticket's animation, before EndExpResult is
        // reached.
        PopupManager?.SetInputProect(false);
        Dispose();
    }

    /// <summary>While locked it keeps the old values, so that a ticket's result can start from them.</summary>
    public void SetLockRefresh(bool lockRefresh)
    {
        // Only the change from locked to unlocked refills the panel, so a repeated false costs
        // nothing. Values that FillInfo turned away meanwhile are fetched from User.
        bool isReleased = _isLockRefresh && !lockRefresh;
        _isLockRefresh = lockRefresh;
        if (isReleased) Refill(isMotion: false);
    }

    public void SetSortingOrder(int order)
    {
        _levelUpBtnSortingOrder.SetSortingOrder(order, 5);
        _unlockBtnSortingOrder.SetSortingOrder(order, 5);
    }

    public void SetLevelUpMark(bool flag) => PointAt(_levelUpBtnSortingOrder, _levelUpMarkEffect, flag);

    /// <param name="isMotion">Also reloads the toy's animated preview.</param>
    public void FillInfo(Character character, bool isMotion)
    {
        if (_isLockRefresh) return;
        // Compared before CurrentCharacter is replaced, as the old cap is needed. After a click on
        // unlock, the same toy going from a cap of 10 to 15 counts; another toy or an unchanged
        // cap does not.
        bool hasPassedGate = _isUnLockLevel && character.id == CurrentCharacter?.id && character.maxLevel > CurrentCharacter.maxLevel;
        CurrentCharacter = character;
        // The toy is stored even while the panel is inactive, so that OnEnabled can draw it later.
        if (!IsActive) return;
        FillLevel(character);
        FillSkill(character.skill);
        if (hasPassedGate)
        {
            // Switched off so that the effect comes once for each unlocking. The preview is not
            // reloaded in this case; Cheer animates the one already there.
            _isUnLockLevel = false;
            Cheer("Effect_LeverupLock_Charater", 1, "SFX_UI_LevelUnlock_1");
        }
        else if (isMotion) LoadPreview(GameData.CharacterDescriptorManager.Get(character.id));
    }

    private void Refill(bool isMotion)
    {
        // Looked up again by id, since User may hold newer values than the stored toy. If it is
        // not found, the panel stays as it is.
        if (CurrentCharacter != null && User.GetCharacter(CurrentCharacter.id) is { } now)
            FillInfo(now, isMotion);
    }

    private void LoadPreview(DCharacterDescriptor toy)
    {
        DUIUtil.SetCharacterSpine(_characterPreview, toy.Id, toy.InGameAni1);
        DSpineUtil.SetFlip(_characterPreview, Enum_Direction.Right);
        // A blue toy gets a yellow wall and the others a blue one, so that a blue toy does not
        // stand before its own colour.
        var wall = toy.BlockColorList[0].ColorName == Enum_BlockColor.Blue ? Enum_BlockColor.Yellow : Enum_BlockColor.Blue;
        _alcove.Sprite = Resources.Load<Sprite>($"capsules/parts/alcove_{wall}");
        _skillIcon.Sprite = Resources.Load<Sprite>($"tricks/icons/{toy.ResourceId}");
        DUIUtil.BindText(_skillNameText, $"Skill_Name_{toy.Id}");
    }

    private void FillLevel(Character character)
    {
        // There are three states. Below the cap the gauge shows the real share with the level-up
        // button. At a cap that is still locked it is empty, its percentage is hidden and the
        // unlock button appears. At a cap that is not locked it is full, and neither button is
        // shown.
        bool isAtCap = character.IsMaxLevel(), isAtGate = isAtCap && character.IsLocked();
        float fraction = !isAtCap ? character.GetExpPercent() : isAtGate ? 0 : 1;
        _levelProgressText.Text = $"{character.curLevel}/{character.maxLevel}";
        _levelProgressBar.Fill(fraction);
        _levelRateText.Text = isAtCap ? StringDescriptor.GetString("All_Gacha_Words_Max") : ExpShare.Text(fraction);
        _levelRateText.GameObject.SetActive(!isAtGate);
        _levelUpBtn.GameObject.SetActive(!isAtCap);
        _levelUnlockBtn.GameObject.SetActive(isAtGate);
        PointAt(_unlockBtnSortingOrder, _levelUnlockMarkEffect, isAtGate);
        // Stopped at each fill, or several routines would switch the two labels against each
        // other.
        _unlockDisplayScheduler.Stop();
        if (isAtGate) _unlockDisplayScheduler = StartRoutine(AlternateUnlockTexts(character.unlockLevelCoin));

        _bonusText.Text = StringDescriptor.GetString("Manage_Characters_Words_Bonus", "");
        _bonusValueText.Text = DStringUtil.CommaNumberText(character.blockScore);
    }

    private void FillSkill(Skill skill)
    {
        bool isPerfect = skill.curLevel >= skill.maxLevel;
        // At the top level the gauge is set to full, whatever experience is stored.
        _skillProgressBar.Fill(isPerfect ? 1 : skill.ExpPercent);
        _skillRateText.Text = isPerfect ? MAX_TEXT : ExpShare.Text(skill.ExpPercent);
        _skillProgressText.Text = $"{skill.curLevel}/{skill.maxLevel}";
        var row = GameData.SkillDescriptorManager.Find(skill.id);
        // An unknown trick gives no keys and so an empty text, which is why row is not null
        // wherever a key is used. Empty keys are dropped, so a trick with one description gets no
        // blank line.
        string[] keys = row == null ? [] : [row.DescKey, row.DescKey2];
        _skillDescText.Text = string.Join('\n', keys.Where(key => key != "").Select(key => row!.GetDescription(key)));
    }

    private IEnumerator<Wait> AlternateUnlockTexts(int price)
    {
        _priceText.Text = $"{price}";
        // Runs until it is stopped, beginning with the unlock label and changing to the price and
        // back every two seconds.
        for (bool showsPrice = false; ; showsPrice = !showsPrice)
        {
            _unlockLabel.SetActive(!showsPrice);
            _priceLabel.SetActive(showsPrice);
            yield return Wait.Seconds(UnlockTextSeconds);
        }
    }

    private static void PointAt(DSortingOrderComponent button, HeldEffects pointer, bool isShown)
    {
        // The old pointer is returned first, so that repeated calls do not pile up effects. The
        // new one lies one order below its button.
        pointer.ReturnAll();
        if (isShown) pointer.Play(PointerEffect, button.Transform, button.SortingOrder - 1);
    }

    private void Cheer(string effect, int orderAboveToy, string sound)
    {
        // Without a parent canvas the base order is 0.
        _levelupEffects.Play(effect, _effectHolder, (Transform.GetParentCanvas()?.Order ?? 0) + orderAboveToy);
        // The emotion plays once, and the looping idle animation is queued behind it so that the
        // toy does not freeze.
        _characterPreview.Player?.Set(0, "emo_0", false);
        _characterPreview.Player?.Add(0, "idle_0", true);
        DSoundPlayer.PlaySound(sound);
    }

    private void OnClickLevelUnlock()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        if (CurrentCharacter == null) return;
        // The callback withdraws the flag when the popup ends, so that a cap raised later in
        // another way is not celebrated.
        DCharacterLevelUnlockPopup.Address.Open()?.SetTargetCharacter(CurrentCharacter, onEnded: () => _isUnLockLevel = false);
        _isUnLockLevel = true;
    }

    private void OnClickLevelUp()
    {
        OpenTickets(VORNA_ENUM_Item.CHARACTER_TICKET);
        SetLevelUpMark(false);
    }

    private void OpenTickets(VORNA_ENUM_Item kind)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        if (CurrentCharacter != null) DTicketItemPopup.Address.Open()?.SetTicketType((int)kind, CurrentCharacter);
    }

    /// <summary>
    /// Runs each time the panel is disabled, so it has to stay repeatable. CurrentCharacter is
    /// kept, because OnEnabled refills from it.
    /// </summary>
    public void Dispose()
    {
        _isLockRefresh = _isUnLockLevel = false;
        _levelUpMarkEffect.ReturnAll();
        _levelUnlockMarkEffect.ReturnAll();
        _levelupEffects.ReturnAll();
        _unlockDisplayScheduler.Stop();
    }
}
