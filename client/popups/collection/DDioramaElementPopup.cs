/*
 * Gives the popup its address and leaves all behaviour to DPopupBase.
 */
namespace Vorna;

public sealed class DDioramaElementPopup : DPopupBase
{
    public static readonly PopupAddress<DDioramaElementPopup> Address = new("CharacterManagement/DioramaElementPopup");   // not content
}
