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
        string mark = Array.Find(BlockKind.All, kind => kind.Type == block.BlockType)!.Mark;
        return block.BlockType switch
        {
            Enum_Block.NORMAL => block.Step > 1 ? colour + block.Step.ToString(CultureInfo.InvariantCulture) : colour,
            Enum_Block.DUSTY => colour.ToUpperInvariant(),
            Enum_Block.RAINBOW => mark,
            _ => mark + (colour != "" ? colour : block.Id.ToString(CultureInfo.InvariantCulture))
        };
    }

    private static DBlockProperty Property(DBoardManager board, string cell)
    {
        if (Array.Find(BlockKind.All, kind => kind.Mark != "" && cell.StartsWith(kind.Mark, StringComparison.Ordinal)) is { } marked)
            return Marked(board, marked.Type, cell[marked.Mark.Length..]);
        if (Colours.Contains(cell[0]))
            return new DNormalBlockProperty(Colour(cell[0]), cell.Length == 1 ? 1 : Number(cell[1..]));
        if (cell.Length == 1 && Colours.Contains(char.ToLowerInvariant(cell[0])))
            return new DDustyBlockProperty(Colour(char.ToLowerInvariant(cell[0])));
        throw new FormatException($"'{cell}' is not a block.");
    }

    /// <param name="row">The letter of its colour, or the number of its row in the tables; the first row if empty.</param>
    private static DBlockProperty Marked(DBoardManager board, Enum_Block kind, string row)
    {
        var blocks = board.GameData.BlockDescriptorManager;
        int template = blocks.BlockTemplateDescriptorManager.Values().First(template => template.BlockType == kind).Id;
        var block = row == "" ? blocks.GetBlockDescriptor(template)[0]
            : Colours.Contains(row) ? blocks.GetBlockDescriptor(template, Colour(row[0]))
            : blocks.GetBlockDescriptor(template, Number(row));
        return (block ?? throw new FormatException($"No {kind} block has the colour '{row}'."))
            .CreateProperty(blocks.BlockItemActingDescriptorManager.FirstOrDefault()!.GetItemActing(board), 1);
    }

    private static Enum_BlockColor Colour(char letter) => (Enum_BlockColor)Colours.IndexOf(letter);
    private static int Number(string digits) => int.Parse(digits, NumberStyles.None, CultureInfo.InvariantCulture);
}
