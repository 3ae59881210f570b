using System.Globalization;
using System.Text;

namespace Vorna;

/// <summary>
/// A board as text, with one line per row and cells separated by spaces:
/// <code>
/// .   r   r2  *   @1  !1  .
/// </code>
/// That is an empty field, a red block, one of step 2, a rainbow block, and a bubble and a skill block by table id. Colours
/// are r o y g b p k w, k being pink. A capital letter is the toy machine, in all its four fields; "=r" is an item block.
/// </summary>
public static class BoardText
{
    private const string Colours = "roygbpkw";

    public static string Write(DBoardManager board)
    {
        var text = new StringBuilder();
        foreach (var field in board.BoardFields)
        {
            string cell = field.Block == null ? "." : Cell(field.Block);
            text.Append(field.Column < board.InGameData.TotalColumns - 1 ? cell.PadRight(4) : cell + "\n");
        }
        return text.ToString();
    }

    /// <summary>Replaces the board's blocks with those in the text.</summary>
    public static void Read(DBoardManager board, string picture)
    {
        board.RemoveForceBlockAll();
        string[][] rows =
        [
            .. picture.Split('\n').Select(line => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
                .Where(cells => cells.Length > 0),
        ];
        if (rows.Length != board.InGameData.TotalRows || rows.Any(cells => cells.Length != board.InGameData.TotalColumns))
            throw new FormatException($"A board has {board.InGameData.TotalRows} rows of {board.InGameData.TotalColumns} cells.");
        foreach (var field in board.BoardFields)
        {
            string cell = rows[field.Row][field.Column];
            if (cell == "." || !field.IsEmpty()) continue;
            var property = Property(board, cell);
            if (!board.IsValidField(field.GetCoord(), property.Size))
                throw new FormatException($"'{cell}' has no room in row {field.Row + 1}, column {field.Column + 1}.");
            property.SetCoord(field.Row, field.Column);
            if (property is DDustyBlockProperty)
                board.SpawnDustyBlock(property.Color, (_, toy) => board.GetFields(field.GetCoord(), toy.Size));
            else board.BlockFactory.CreateBlock(property, false);
        }
        board.SetBlockAlignOrder();
    }

    private static string Cell(DBlockActor block)
    {
        string colour = block.Color == Enum_BlockColor.None ? "" : Colours[(int)block.Color].ToString();
        return block switch
        {
            DNormalBlockActor => block.Step > 1 ? colour + block.Step.ToString(CultureInfo.InvariantCulture) : colour,
            DDustyBlockActor => colour.ToUpperInvariant(),
            DRainbowBlockActor => "*",
            DBubbleBlockActor => "@" + block.Id.ToString(CultureInfo.InvariantCulture),
            DSkillBlockActor => "!" + block.Id.ToString(CultureInfo.InvariantCulture),
            _ => "=" + colour
        };
    }

    private static DBlockProperty Property(DBoardManager board, string cell)
    {
        var blocks = board.GameData.BlockDescriptorManager;
        int Number(int from, int missing) =>
            cell.Length == from ? missing : int.Parse(cell.AsSpan(from), NumberStyles.None, CultureInfo.InvariantCulture);
        Enum_BlockColor Colour(char letter) => (Enum_BlockColor)Colours.IndexOf(letter);
        return cell[0] switch
        {
            '*' when cell.Length == 1 => blocks.GetBlockDescriptorAny<DRainbowBlockDescriptor>()!.CreateProperty(null, 0),
            '@' => new DBubbleBlockProperty(Number(1, 1)),
            '!' => new DSkillBlockProperty(Number(1, 1)),
            '=' when cell.Length == 2 && Colours.Contains(cell[1]) =>
                new DItemBlockProperty(Colour(cell[1]), blocks.BlockItemActingDescriptorManager.FirstOrDefault()!.GetItemActing(board)),
            _ when Colours.Contains(cell[0]) => new DNormalBlockProperty(Colour(cell[0]), Number(1, 1)),
            _ when cell.Length == 1 && Colours.Contains(char.ToLowerInvariant(cell[0])) =>
                new DDustyBlockProperty(Colour(char.ToLowerInvariant(cell[0]))),
            _ => throw new FormatException($"'{cell}' is not a block.")
        };
    }
}
