/*
 * Opens the booster popup on six made-up boosters, with a purse that the word "poor" cuts from
 * 2600 to 600 coins.
 */
namespace Vorna.Gallery;

public sealed class BoosterPage : GamePopupPage
{
    public override string About =>
        "the way into a stage: a toy and boosters, one on sale, one with tickets, one for free; \"poor\" with few coins";

    protected override void Open()
    {
        MadeUp.Player(coins: Words.Contains("poor") ? 600 : 2600);
        // The tickets go to key 3, matching booster 3 in the shop below, and follow MadeUp.Player,
        // which makes up the player's data.
        User.RPTicketInfo.CurrentValue.boosterItemTicketDict[3] = 3;
        DBoosterPopup.Address.Open(MadeUp.BoosterShop(
            MadeUp.Booster(1, 500), MadeUp.Booster(2, 500, before: 700), MadeUp.Booster(3, 500),
            MadeUp.Booster(4, 800), MadeUp.Booster(5, 1200, seconds: 95), MadeUp.Booster(6, 1000)));
    }
}
