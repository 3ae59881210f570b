/*
 * Opens the purchase question for one made-up SELECT capsule, once the made-up collector has been
 * set up.
 */
using static Vorna.Protocol.VORNA_ENUM_CharacterGacha;

namespace Vorna.Gallery;

public sealed class CapsuleQuestionPage : GamePopupPage
{
    public override string About => "the question before a capsule is bought";

    protected override void Open()
    {
        MadeUp.Collector();
        DConfirmPuchasePopoup.Address.Open()!.SetPurchaseGacha(MadeUp.Capsule(SELECT), 1);
    }
}
