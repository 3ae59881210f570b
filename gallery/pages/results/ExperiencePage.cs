/*
 * Opens the experience popup in one of two ways: by default its own TestUpdate fills it, while
 * "visitors" supplies a player and results before Begin starts it.
 */
namespace Vorna.Gallery;

public sealed class ExperiencePage : GamePopupPage
{
    public override string About => "what the toys have gained: levels, a lock, a house that can grow; \"visitors\" for a newcomer's stage";

    protected override void Open()
    {
        var popup = DCharacterExpPopup.Address.Open()!;
        if (!Words.Contains("visitors"))
        {
            popup.TestUpdate(noFlip: false);
            return;
        }
        MadeUp.Player();
        popup.CharacterResultList = [MadeUp.Experience(5, 1, 2, 10, 53)];
        popup.StageStateResult = new() { rewardList = [] };
        // Toy 5 alone has a result; the other four come without one.
        popup.Begin([.. new[] { 8, 2, 5, 3, 7 }.Select(MadeUp.StageToy)], []);
    }
}
