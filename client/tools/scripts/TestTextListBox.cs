namespace Vorna;

/// <summary>Lists the rows of all three text tables, for checking texts and fonts.</summary>
public sealed class TestTextListBox : DListBoxUI<TestTextItem, TestTextItemDescription>
{
    private static readonly string[] Tables = ["SystemStringTable", "StringTable", "MissionStringTable"];

    protected override void OnStarted()
    {
        Initialize();
        foreach (var row in Tables.SelectMany(table => GameData.GetTableData<GameTextData>(table).dataList)) AddItem(new(row));
        RefreshList();
    }
}
