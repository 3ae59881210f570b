/*
 * Opens the collection at character 7 or 5, in the toy house or the character view; the two words
 * can be combined.
 */
using static Vorna.DCharacterManagementPopup;

namespace Vorna.Gallery;

public sealed class CollectionPage : GamePopupPage
{
    public override string About => "the toys in all their states; \"gate\" begins with one at its gate, \"home\" with a home";

    protected override void Open()
    {
        MadeUp.Collector();
        var toy = User.GetCharacter(Words.Contains("gate") ? 7 : 5);
        var view = Words.Contains("home") ? CharacterManageViewMode.ToyHouse : CharacterManageViewMode.Character;
        // The popup gets its starting toy and view through customMessage, hence the response
        // around them.
        Address.Open(new DResponse { customMessage = new CharacterManageOpenInfo { InitCharacter = toy, ViewMode = view } });
    }
}
