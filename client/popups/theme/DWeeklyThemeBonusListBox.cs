/*
 * Shows the week's bonuses as a list of text rows: each description object carries one row's
 * finished text, and the row's SetData copies it unchanged into the wired label.
 */
using Vorna.Engine;

namespace Vorna;

public sealed class DWeeklyThemeBonusListBox : DListBoxUI<DWeeklyThemeBonusListItem, DWeeklyThemeBonusListItemDescription>;

public sealed class DWeeklyThemeBonusListItemDescription(string descript) : DListBoxItemDescription
{
    public string Descript => descript;
}

/// <summary>One bonus of the toys of the week.</summary>
public sealed class DWeeklyThemeBonusListItem : DListBoxItem, IListItemViewData<DWeeklyThemeBonusListItemDescription>
{
    [Wired] private Label _textDescript = null!;

    public void SetData(DWeeklyThemeBonusListItemDescription desc) => _textDescript.Text = desc.Descript;
}
