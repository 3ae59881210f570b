/*
 * Opens the booster popup with a shop response that carries one more message, the collecting
 * event, next to the boosters.
 */
using VORNA.Network.Request;

namespace Vorna.Gallery;

public sealed class BoosterCollectingPage : GamePopupPage
{
    public override string About =>
        "the way into a stage while things can be collected, with a toy that is good at it; also \"wool\", \"paint\"";

    protected override void Open()
    {
        MadeUp.Player();
        var shop = MadeUp.BoosterShop(MadeUp.Booster(1, 100), MadeUp.Booster(2, 100));
        // The recommended toy is the equipped one, so MadeUp.Player has to run first. If both
        // words are given, "wool" wins over "paint".
        shop.responseMessage.Add(new MissionCollectItemInfoOnBoosterShop
        {
            eventId = "screws",
            assetBundle = Words.Contains("wool") ? "CollectEvent_002" : Words.Contains("paint") ? "CollectEvent_003" : "CollectEvent_001",
            recommendCharacterList = [User.EquippedCharacterId],
        });
        DBoosterPopup.Address.Open(shop);
    }
}
