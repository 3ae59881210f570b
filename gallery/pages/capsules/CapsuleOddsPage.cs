/*
 * Opens the popup with a capsule's odds, with one of two made-up sets.
 */
using static Vorna.Protocol.VORNA_ENUM_CharacterGacha;

namespace Vorna.Gallery;

public sealed class CapsuleOddsPage : GamePopupPage
{
    public override string About => "what a capsule can hold; \"star\" for the one that counts its toys";

    protected override void Open()
    {
        MadeUp.Collector();
        // The first argument times the length of the list is 1: 0.2 for five numbers, 1.0 / 12 for
        // twelve.
        if (Words.Contains("star")) DGachaRatioPopup.Address.Open(MadeUp.CapsuleOdds(0.2, 1, 11, 12, 6, 7, 10))!.SetGachaList(PICKUP);
        else DGachaRatioPopup.Address.Open(MadeUp.CapsuleOdds(1.0 / 12, 0, [.. Enumerable.Range(1, 12)]))!.SetGachaList(PREMIUM);
    }
}
