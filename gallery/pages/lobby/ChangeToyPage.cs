/*
 * Opens the popup for changing the toy and hands it the two toys' numbers.
 */
namespace Vorna.Gallery;

public sealed class ChangeToyPage : GamePopupPage
{
    public override string About => "a new toy has come: shall it play?";

    protected override void Open() => DEquipCharacterChangePopup.Address.Open()!.SetEquipCharacter(4, 1);
}
