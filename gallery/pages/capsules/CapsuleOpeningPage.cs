/*
 * Opens the result popup, hands it a made-up draw and then plays the machine.
 */
namespace Vorna.Gallery;

public sealed class CapsuleOpeningPage : GamePopupPage
{
    public override string About => "the machine turns and a new toy comes out; or \"double\", \"trick-up\", \"perfect\"";

    protected override void Open()
    {
        MadeUp.Collector();
        // The words are tried in this order and the first match wins, so "double" beats "perfect".
        var drawn = Words.Contains("double") ? MadeUp.Drawn(4, 2, 2)
            : Words.Contains("trick-up") ? MadeUp.Drawn(7, 2, 3)
            : Words.Contains("perfect") ? MadeUp.Drawn(8, 4, 5)
            : MadeUp.Drawn(12, 0, 1);
        var popup = DGachaResultPopup.Open()!;
        popup.SetSelectCharacter(drawn, true);
        popup.PlayGachaMechine();
    }
}
