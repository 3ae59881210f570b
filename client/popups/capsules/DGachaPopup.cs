namespace Vorna;

public sealed class DGachaPopup : DPopupBase
{
    public static readonly PopupAddress<DGachaPopup> Address = new("Gacha/GachaPopup");

    public static void Enter() => NetworkHandler.RequestEnterCharacterStore(response => Address.Open(response));
}
