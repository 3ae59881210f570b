namespace Vorna;

/// <summary>The text tables "SystemStringTable", "StringTable" and "MissionStringTable".</summary>
public sealed class GameTextData : TextTable<GameTextData.GameText>
{
    public sealed class GameText
    {
        public int Index;
        public string StringKey = "", Ko = "", Ja = "", En = "", Tw = "", Th = "";
    }
}
