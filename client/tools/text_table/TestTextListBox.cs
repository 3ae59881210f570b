/*
 * Fills a list with the rows of the text table named in a dropdown, once at the start and again
 * whenever the dropdown changes.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Lists one of the text tables, for checking texts and fonts.</summary>
public sealed class TestTextListBox : DListBoxUI<TestTextItem, TestTextItemDescription>
{
    [Wired] private Dropdown _tableDropdown = null!;

    protected override void OnStarted()
    {
        // ShowTable passes the chosen text itself to GetTableData, so an option must be spelled
        // exactly like its table.
        _tableDropdown.SetOptions(["SystemStringTable", "StringTable", "MissionStringTable"]);
        _tableDropdown.Changed += _ => ShowTable();
        ShowTable();
    }

    private void ShowTable()
    {
        Initialize();
        foreach (var row in GameData.GetTableData<GameTextData>(_tableDropdown.Chosen).dataList) AddItem(new(row));
    }
}
