using VORNA.Network;

namespace Vorna;

public sealed class DCharacterManagementPopup : DPopupBase
{
    public static readonly PopupAddress<DCharacterManagementPopup> Address = new("CharacterManagement/CharacterManagementPopup");

    public enum CharacterManageViewMode { Character, ToyHouse }

    public sealed class CharacterManageOpenInfo : ICustomMessage
    {
        public Character? InitCharacter { get; set; }
        public CharacterManageViewMode ViewMode { get; set; }
    }

    public static void Enter(CharacterManageOpenInfo? openInfo = null) => NetworkHandler.RequestEnterCharacterInven(response =>
    {
        response.customMessage = openInfo;
        Address.Open(response);
    }, null);
}
