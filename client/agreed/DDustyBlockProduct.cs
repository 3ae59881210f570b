/*
 * Turns bundles of entries into lists of products. A group asks its bundles in order and joins
 * their results; each bundle chooses entries in its own way, and the shared Produce expands every
 * chosen entry into clones. CreateBundle only picks the bundle class for a kind, so the caller
 * still has to fill the bundle and add it to a group.
 */
using Vorna.Protocol;

namespace Vorna;

/// <summary>Something that a toy machine could make: an item acting.</summary>
public sealed class DDustyBlockProduct
{
    public int ActingId { get; set; }

    /// <summary>
    /// Gives each produced copy its own object, so that changing one does not alter the entry's
    /// Product or the other copies.
    /// </summary>
    public DDustyBlockProduct Clone() => new() { ActingId = ActingId };
}

public sealed class DDustyBlockProductInfo
{
    public int Index { get; set; }
    public required DDustyBlockProduct Product { get; set; }
    /// <summary>The number of copies produced.</summary>
    public int Count { get; set; }
    public int Weight { get; set; }
}

public abstract class DDustyBlockProductBundle
{
    public int Id { get; set; }
    /// <summary>How many of the entries are used.</summary>
    public int Number { get; set; }
    public List<DDustyBlockProductInfo> Infos { get; set; } = [];

    public abstract List<DDustyBlockProduct> GetProducts();

    /// <summary>
    /// Keeps the order of the entries: counts of 2 and 1 give three products, the first two from
    /// the first entry. A count of 0 gives none, and a negative one makes Enumerable.Range throw.
    /// </summary>
    protected static List<DDustyBlockProduct> Produce(IEnumerable<DDustyBlockProductInfo> infos) =>
        [.. infos.SelectMany(info => Enumerable.Range(0, info.Count).Select(_ => info.Product.Clone()))];
}

/// <summary>Produces its first entries.</summary>
public sealed class DDustyBlockProductFixedBundle : DDustyBlockProductBundle
{
    /// <summary>
    /// A Number above the count of entries yields them all, and zero or less yields none.
    /// </summary>
    public override List<DDustyBlockProduct> GetProducts() => Produce(Infos.Take(Number));
}

/// <summary>Produces entries drawn by weight, with replacement.</summary>
public sealed class DDustyBlockProductRandomBundle : DDustyBlockProductBundle
{
    public override List<DDustyBlockProduct> GetProducts()
    {
        var weights = Infos.ConvertAll(info => info.Weight);
        var drawn = new List<DDustyBlockProductInfo>();
        for (int i = 0; i < Number; i++)
        {
            int index = DCollectionUtil.GetWeightRandomIndex(weights);
            // An index past the end counts as a draw without a result, so fewer than Number
            // entries may be produced.
            if (index < Infos.Count) drawn.Add(Infos[index]);
        }
        return Produce(drawn);
    }
}

public sealed class DDustyBlockProductGroup
{
    public int Id { get; set; }
    public List<DDustyBlockProductBundle> Bundles { get; } = [];

    public List<DDustyBlockProduct> GetProducts() => [.. Bundles.SelectMany(bundle => bundle.GetProducts())];

    /// <summary>
    /// Returns null for any other kind, so the caller has to test the result before using it.
    /// </summary>
    public static DDustyBlockProductBundle? CreateBundle(VORNA_ENUM_ItemGacha kind) => kind switch
    {
        VORNA_ENUM_ItemGacha.RANDOM => new DDustyBlockProductRandomBundle(),
        VORNA_ENUM_ItemGacha.FIXED => new DDustyBlockProductFixedBundle(),
        _ => null
    };
}
