/*
 * Opens the capsule popup with a made-up shop, which is passed in on opening: three offers, or
 * with "two" a PREMIUM one and a PICKUP one that isn't active.
 */
using static Vorna.Protocol.VORNA_ENUM_CharacterGacha;

namespace Vorna.Gallery;

public sealed class CapsulesPage : GamePopupPage
{
    public override string About => "the capsule machine with its three offers; \"two\" has the large buttons, one of them sold out";

    protected override void Open()
    {
        MadeUp.Collector();
        DGachaPopup.Address.Open(Words.Contains("two")
            ? MadeUp.CapsuleShop(MadeUp.Capsule(PREMIUM), MadeUp.Capsule(PICKUP, isActive: false))
            : MadeUp.CapsuleShop(MadeUp.Capsule(PREMIUM), MadeUp.Capsule(SELECT), MadeUp.Capsule(PICKUP)));
    }
}
