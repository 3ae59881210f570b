/*
 * Runs the popup as a chain of routines: opening, flipping, closing. SetComponent must come before
 * Begin, since the component supplies the results and rewards that Begin matches to characters and
 * blocks. Each slot reports back through a callback; two counters collect these reports, and the
 * report that completes the set starts the next routine. Slots are kept and used again, so the
 * phases work on the list returned by PrepareSlots and not on the full one.
 */
using System.Numerics;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;

namespace Vorna;

/// <summary>
/// Shows after a stage what each character has gained. The slots slide in and count up; those whose homes can grow flip over; then all
/// slide out and the popup closes. Each phase begins when the last slot has finished the one before.
/// </summary>
public sealed partial class DCharacterExpPopup : DPopupBase
{
    public static readonly PopupAddress<DCharacterExpPopup> Address = new("CharacterExpPopup/CharacterExpPopup");

    // In seconds, except the last one, which is in interface units.
    public float OPEN_START_DELAY = 0.35f, OPEN_DIRECTION_GAP_TIME = 0.1f, OPEN_MOVE_DURATION = 0.42f,
        NO_FLIP_DELAY, FLIP_START_DELAY = 1.5f, FLIP_DIRECTION_GAP_TIME = 0.15f,
        CLOSE_START_DELAY = 0.7f, CLOSE_DIRECTION_GAP_TIME = 0.03f, CLOSE_MOVE_DURATION = 0.63f,
        CLOSE_END_DELAY = 1, BOTTOM_BASE_POSITION = 1300;

    [Wired] private RectTransform _characterListLayer = null!;
    [Wired] private DCharacterExpPopupSlot _slotTemplate = null!;
    [Wired] private Curve _slotAnimCurve = null!, _slotCloseAnimCurve = null!;

    private readonly List<DCharacterExpPopupSlot> _charExpPopupSlotList = [];
    private bool _isNoFlipDirection;
    private float _slotHeight;
    private int _completeExpGaugeDirectionCount, _completeFlipDirectionCount;

    public StageStateResult StageStateResult { get; set; } = null!;
    public List<CharacterLevelUpResult> CharacterResultList { get; set; } = [];

    public override void SetComponent(IPopupComponent component)
    {
        base.SetComponent(component);
        // Both counters are compared for equality with the number of slots, so a value left from
        // an earlier showing would keep the next phase from starting.
        _completeExpGaugeDirectionCount = _completeFlipDirectionCount = 0;
        component.Init(this);
    }

    /// <summary>Begins, with the data of the finished stage.</summary>
    public void SetInGameController(DInGameController controller) =>
        Begin(controller.GameManager.CharacterInfos, controller.ExpPopupFigureManager.Get());

    public void Begin(List<DInGameCharacterInfo> characters, List<DCharacterExpBlockInfo> blocks)
    {
        CountMagicStones(blocks);
        var slots = PrepareSlots(characters.Count);
        // Without slots no callback would arrive to close the popup, and SlideIn would fail on
        // slots[0].
        if (slots.Count == 0)
        {
            Close();
            return;
        }
        _isNoFlipDirection = !CharacterResultList.Exists(result => result.isDioramaLevelUp);
        foreach (var (slot, character) in slots.Zip(characters))
        {
            int color = character.ColorDescriptor?.Id ?? 0;
            // A character without a result gets null and is shown as not owned; a colour without
            // blocks gets an info whose amounts are zero.
            slot.SetData(new(character, CharacterResultList.Find(result => result.characterResult.id == character.Id),
                blocks.Find(block => block.ColorId == color) ?? new() { ColorId = color }), CanvasSortingOrder);
        }
        SlideIn(slots);
    }

    private void SlideIn(List<DCharacterExpPopupSlot> slots)
    {
        _slotHeight = ((RectTransform)slots[0].Transform).Height;
        // Slots hang downwards from the layer, so it is raised by half their total height: three
        // slots of 200 put it at 300, with the slots at 0, -200 and -400.
        _characterListLayer.AnchoredPosition = new Vector2(0, slots.Count * _slotHeight / 2);   // the middle of the screen
        foreach (var slot in slots)
        {
            slot.SetBaseOrder(CanvasSortingOrder);
            ((RectTransform)slot.Transform).AnchoredPosition = new Vector2(0, -BOTTOM_BASE_POSITION);
        }
        StartRoutine(UpdateOpenDirection(slots));
    }

    private void CountMagicStones(List<DCharacterExpBlockInfo> blocks)
    {
        // A colour without a reward must show zero, even if its info was used before.
        foreach (var block in blocks) block.MagicStoneAmount = 0;
        foreach (var reward in StageStateResult.rewardList)
            if (GameData.ItemDescriptorManager.Get(reward) is { ItemCategory: VORNA_ENUM_ItemCategory.ELEMENT } element
                && blocks.Find(block => block.ColorId == element.ItemParam) is { } found)
                found.MagicStoneAmount = reward.rewardAmount;
    }

    /// <summary>Returns one slot per character, and hides those left over from an earlier stage.</summary>
    private List<DCharacterExpPopupSlot> PrepareSlots(int count)
    {
        // Only the shortage is cloned: with three slots kept and five characters, two are added.
        while (_charExpPopupSlotList.Count < count)
        {
            var slot = _slotTemplate.GameObject.Instantiate(_characterListLayer).Get<DCharacterExpPopupSlot>()!;
            slot.GameObject.SetActive(true);
            slot.Initialize();
            _charExpPopupSlotList.Add(slot);
        }
        for (int i = 0; i < _charExpPopupSlotList.Count; i++) _charExpPopupSlotList[i].GameObject.SetActive(i < count);
        // The range is a new list, so its Count leaves out the hidden slots, as the phase counters
        // need.
        return _charExpPopupSlotList[..count];
    }

    public IEnumerator<Wait> UpdateOpenDirection(List<DCharacterExpPopupSlot> slots)
    {
        yield return Wait.Seconds(OPEN_START_DELAY);
        DSoundPlayer.PlaySound("SFX_UI_Popup_Score_On");
        for (int i = 0; i < slots.Count; i++)
        {
            if (i > 0) yield return Wait.Seconds(OPEN_DIRECTION_GAP_TIME);
            Slide(slots[i], OPEN_MOVE_DURATION, PlaceOf(i, true), PlaceOf(i, false), _slotAnimCurve);
            // Counting starts together with the slide. The reports can't be complete before the
            // last slot has started, because each slot gives just one.
            slots[i].StartDirection(() => OnCompleteExpGaugeDirection(slots));
        }
    }

    /// <summary>
    /// With a height of 200, the slot at index 2 rests at -400 and is outside at -1700.
    /// </summary>
    private Vector3 PlaceOf(int index, bool isOutside) => new(0, -index * _slotHeight - (isOutside ? BOTTOM_BASE_POSITION : 0), 0);

    private void Slide(DCharacterExpPopupSlot slot, float duration, Vector3 from, Vector3 to, Curve curve) =>
        StartRoutine(DUIUtil.DoToMove((RectTransform)slot.Transform, duration, from, to, curve));

    private void OnCompleteExpGaugeDirection(List<DCharacterExpPopupSlot> slots)
    {
        if (++_completeExpGaugeDirectionCount == slots.Count) StartRoutine(UpdateFlipDirection(slots));
    }

    public IEnumerator<Wait> UpdateFlipDirection(List<DCharacterExpPopupSlot> slots)
    {
        if (_isNoFlipDirection)
        {
            // This delay has no initial value, so it is zero unless set from outside; the close
            // delay still follows.
            yield return Wait.Seconds(NO_FLIP_DELAY);
            StartRoutine(UpdateCloseDirection(slots));
            yield break;
        }
        yield return Wait.Seconds(FLIP_START_DELAY);
        for (int i = 0; i < slots.Count; i++)
        {
            if (i > 0) yield return Wait.Seconds(FLIP_DIRECTION_GAP_TIME);
            // Slots whose home doesn't grow are called too: they report without an animation, and
            // the count needs them.
            slots[i].PLayFlip(() => OnCompleteFlipDirection(slots));
        }
    }

    private void OnCompleteFlipDirection(List<DCharacterExpPopupSlot> slots)
    {
        if (++_completeFlipDirectionCount == slots.Count) StartRoutine(UpdateCloseDirection(slots));
    }

    public IEnumerator<Wait> UpdateCloseDirection(List<DCharacterExpPopupSlot> slots)
    {
        yield return Wait.Seconds(CLOSE_START_DELAY);
        DSoundPlayer.PlaySound("SFX_UI_Popup_Score_Off");
        // The lowest slot leaves first.
        for (int i = slots.Count - 1; i >= 0; i--)
        {
            Slide(slots[i], CLOSE_MOVE_DURATION, PlaceOf(i, false), PlaceOf(i, true), _slotCloseAnimCurve);
            if (i > 0) yield return Wait.Seconds(CLOSE_DIRECTION_GAP_TIME);
        }
        // Longer than one slide, so the last slot is gone before the popup closes. With the
        // initial times, three slots take 0.7 + 2 × 0.03 + 1 = 1.76 seconds in all.
        yield return Wait.Seconds(CLOSE_END_DELAY);
        Close();
    }
}
