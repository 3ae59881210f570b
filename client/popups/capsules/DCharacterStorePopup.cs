/*
 * Adds only an address to the base popup, under which it opens.
 */
namespace Vorna;

public sealed class DCharacterStorePopup : DPopupBase
{
    public static readonly PopupAddress<DCharacterStorePopup> Address = new("CharacterStorePopup");
}
