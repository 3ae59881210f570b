/*
 * Opens the level unlock question for character 7, taken from the made-up collector.
 */
namespace Vorna.Gallery;

public sealed class LevelGatePage : GamePopupPage
{
    public override string About => "the question at a level gate";

    protected override void Open()
    {
        MadeUp.Collector();
        DCharacterLevelUnlockPopup.Address.Open()!.SetTargetCharacter(User.GetCharacter(7)!);
    }
}
