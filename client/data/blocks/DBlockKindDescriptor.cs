/*
 * Gives the kinds of blocks a common row class and a common table, which adds an index by colour
 * to the one by id. A derived table's Load calls FillKind, which replaces the rows and rebuilds
 * that index; Link then gives each row its colour descriptor and the table its template. The
 * template and colour tables therefore need their rows before a kind is linked.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>What the rows of all six kinds have in common.</summary>
public abstract class DBlockKindDescriptor(int id, int refId, string moveType, string? colorKey = null)
    : Descriptor<int>(id), IBlockDescriptor
{
    /// <summary>The row's template.</summary>
    public int RefId { get; } = refId;
    public Enum_BlockMoveType MoveType { get; } = DStringUtil.TryParseEnum(moveType, Enum_BlockMoveType.MOVE);
    public Enum_BlockColor Color { get; } = DStringUtil.TryParseEnum(colorKey, Enum_BlockColor.None);
    public DBlockColorDescriptor? ColorDescriptor { get; internal set; }

    public DBlockTemplateDescriptor TemplateDescriptor => GameData.BlockDescriptorManager.GetBlockTemplate(RefId);

    /// <summary>
    /// Asks whether a key was given, not whether it was understood: a row with an unknown colour
    /// name counts as colourable too.
    /// </summary>
    public bool IsColorble() => colorKey != null;
    public abstract DBlockProperty CreateProperty(IActing? acting, int step);
}

/// <summary>The table of one kind of blocks.</summary>
public abstract class DBlockKindManager<D> : DescriptorManager<int, D>, IBlockDescriptorManager where D : DBlockKindDescriptor
{
    private readonly D?[] _byColor = new D?[(int)Enum_BlockColor.Count];

    public DBlockTemplateDescriptor? TemplateDescriptor { get; set; }
    public int TemplateId => TemplateDescriptor?.Id ?? 0;

    /// <summary>
    /// The cast turns a negative number into a huge one, so a single comparison covers both ends of
    /// the array.
    /// </summary>
    public D? Get(Enum_BlockColor color) => (uint)color < (uint)_byColor.Length ? _byColor[(int)color] : null;
    public List<IBlockDescriptor> GetAll() => [.. Values()];

    IBlockDescriptor IBlockDescriptorManager.Get(int id) => Get(id);
    IBlockDescriptor? IBlockDescriptorManager.Get(Enum_BlockColor color) => Get(color);

    protected void FillKind<TRow>(Dictionary<int, TRow> rows, Func<int, TRow, D> make)
    {
        // Otherwise the rows of an earlier message would keep their places and the new ones be
        // reported as duplicates.
        Array.Clear(_byColor);
        Fill(rows, make);
        foreach (var row in Values())
        {
            // Such rows get no place in the colour index, but are still found by id.
            if (row.Color is <= Enum_BlockColor.None or >= Enum_BlockColor.Count) continue;
            ref var known = ref _byColor[(int)row.Color];
            if (known != null) Log.Error($"{typeof(D).Name} has two rows of the colour {row.Color}; {known.Id} is used, {row.Id} is not.");
            known ??= row;
        }
    }

    public override void Link(DGameData gameData)
    {
        LinkRows(gameData);
        foreach (var row in Values()) row.ColorDescriptor = gameData.BlockDescriptorManager.GetBlockColor(row.Color);
        if (FirstOrDefault() is { } first) TemplateDescriptor = gameData.BlockDescriptorManager.GetBlockTemplate(first.RefId);
    }

    public override void Dispose()
    {
        Array.Clear(_byColor);
        base.Dispose();
    }
}
