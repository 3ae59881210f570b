/*
 * Opens the ticket popup for character 4. The two words are independent: one sets the count to 0
 * instead of 40, the other picks the kind.
 */
using Vorna.Protocol;

namespace Vorna.Gallery;

public sealed class TicketsPage : GamePopupPage
{
    public override string About => "practice tickets with their preview; \"trick\" for the other kind, \"none\" without any";

    protected override void Open()
    {
        MadeUp.Collector(tickets: Words.Contains("none") ? 0 : 40);
        var kind = Words.Contains("trick") ? VORNA_ENUM_Item.CHARACTER_SKILL_TICKET : VORNA_ENUM_Item.CHARACTER_TICKET;
        DTicketItemPopup.Address.Open()!.SetTicketType((int)kind, User.GetCharacter(4)!);
    }
}
