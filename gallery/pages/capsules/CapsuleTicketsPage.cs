/*
 * Opens the capsule result for character 1 through the popup's call for the highest level.
 */
namespace Vorna.Gallery;

public sealed class CapsuleTicketsPage : GamePopupPage
{
    public override string About => "a toy whose trick is perfect already";

    protected override void Open()
    {
        MadeUp.Collector();
        DGachaResultPopup.Open()!.SetMaxLevelReward(new() { characterId = 1 });
    }
}
