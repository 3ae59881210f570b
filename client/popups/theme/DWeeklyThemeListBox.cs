/*
 * Draws the week's toys as list rows. A description object carries only the character's id and the
 * ownership flag, and the row's SetData looks up the figure and the name by that id.
 */
using Vorna.Engine;

namespace Vorna;

public sealed class DWeeklyThemeListBox : DListBoxUI<DWeeklyThemeListItem, DWeeklyThemeListItemDescription>;

public sealed class DWeeklyThemeListItemDescription : DListBoxItemDescription
{
    public int index { get; set; }
    public int CharacterId { get; set; }
    public bool IsOwned { get; set; }
}

/// <summary>A toy of the week, with a mark if the player has it.</summary>
public sealed class DWeeklyThemeListItem : DListBoxItem, IListItemViewData<DWeeklyThemeListItemDescription>
{
    [Wired] private GameObject _isOwnedObject = null!;
    [Wired] private Label _isOwnedText = null!, _characterNameText = null!;
    [Wired] private SkeletonGraphic _equippedCharacter = null!;

    public void SetData(DWeeklyThemeListItemDescription desc)
    {
        DUIUtil.SetCharacterSpine(_equippedCharacter, desc.CharacterId, "idle_0");
        // Alpha drops to 0 first so that the fade to 1 is visible; each further SetData on the
        // same row plays it again.
        DUIUtil.SetAlpha(_equippedCharacter, 0);
        _equippedCharacter.FadeTo(1, 0.2f);
        _characterNameText.Text = GameData.CharacterDescriptorManager.Get(desc.CharacterId).Name;
        _isOwnedText.Text = StringDescriptor.GetString("All_Common_Words_Next");
        _isOwnedObject.SetActive(desc.IsOwned);
    }

    public override void OnDeactivate() => _isOwnedObject.SetActive(false);
}
