/*
 * Fills the two lists of the weekly popup by hand, toys in one and bonuses in the other, once the
 * popup is open.
 */
namespace Vorna.Gallery;

public sealed class WeeklyThemePage : GamePopupPage
{
    public override string About => "the toys of the week";

    protected override void Open()
    {
        var popup = DWeeklyThemePopup.Address.Open()!;
        var (toys, bonuses) = (popup.GetBelow<DWeeklyThemeListBox>()!, popup.GetBelow<DWeeklyThemeBonusListBox>()!);
        toys.Initialize();
        // Only toy 5 is marked as owned, so both kinds of tile can be seen side by side.
        foreach (int id in new[] { 1, 5, 6 }) toys.AddItem(new() { CharacterId = id, IsOwned = id == 5 });
        bonuses.Initialize();
        bonuses.AddItem(new(Text("Buff_Desc_Coin", 20)));
        bonuses.AddItem(new(Text("Buff_Desc_Score", 10)));
    }
}
