/*
 * Opens the popup that offers a change of toy and passes it 4 and 1.
 */
namespace Vorna.Gallery;

public sealed class ChangeToyPage : GamePopupPage
{
    public override string About => "a new toy has come: shall it play?";

    protected override void Open() => ((DEquipCharacterChangePopup)Popups.OpenPopup("EquipCharacterChangePopup")!).SetEquipCharacter(4, 1);
}
