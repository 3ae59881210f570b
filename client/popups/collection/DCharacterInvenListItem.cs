/*
 * Fills one page of the toy list from its description. SetData creates the slots from a template
 * the first time and afterwards only places and refills them. SelectSlot hands a slot's toy on to
 * the list box that holds the page.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A page of the collection: two rows of four slots.</summary>
public sealed class DCharacterInvenListItem : DListBoxItem, IListItemViewData<DCharacterInvenListItemDescription>
{
    private const int Columns = 4;

    [Wired] private GameObject _characterSlotTemplate = null!;
    [Wired] private Vector2 _firstItemPos = new(90, 150);
    [Wired] private float _OffsetX = 140, _OffsetY = 175;

    public DCharacterInvenListItemDescription? Desc { get; private set; }
    public List<DCharacterInvenSlot> Slots { get; } = [];

    public void SetData(DCharacterInvenListItemDescription description)
    {
        Desc = description;
        for (int i = 0; i < DCharacterInvenListBox.PageItemAmount; i++)
        {
            if (i == Slots.Count) Slots.Add(_characterSlotTemplate.Instantiate(Transform).Get<DCharacterInvenSlot>()!);
            // With the default values, slot 5 is column 1, row 1: offset (140, -175), so position
            // (230, -25).
            var offset = new Vector2(_OffsetX * (i % Columns), -_OffsetY * (i / Columns));
            ((RectTransform)Slots[i].Transform).AnchoredPosition = _firstItemPos + offset;
            // ItemInfos needs an entry for every slot, with null for a free one; a shorter list
            // throws here.
            Slots[i].Initialize(this, description.ItemInfos[i]);
        }
    }

    public override void OnDeactivate() => Slots.ForEach(slot => slot.OnDeactivate());

    public DCharacterInvenSlot? GetSlot(int characterId) => Slots.Find(slot => slot.Character?.id == characterId);

    public void SelectSlot(DCharacterInvenSlot? slot)
    {
        if (slot?.Character is { } toy) ((DCharacterInvenListBox)Holder!).SelectCharacter(toy.id);
    }
}
