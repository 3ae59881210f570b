/*
 * Ties one cell of the grid to its data, its view and its occupant. Initialize must come first,
 * because the coordinates, the priority and the position read _property. SetAdjoiningField then
 * fills the map of neighbours, which the queries about empty neighbours walk through.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>One field of the board, with the block that stands on it. The block keeps its own list of fields.</summary>
public class DNormalFieldActor : DActor
{
    public const string LAYER = "FIELD";
    private const int OrderBelowBlocks = -95;

    [Wired] private DNormalFieldModel _model = null!;
    private DNormalFieldProperty _property = null!;

    /// <summary>The neighbour in each direction; null at the edge.</summary>
    public Dictionary<Enum_Direction, DNormalFieldActor?> AdjoiningFields { get; set; } = [];
    public DBlockActor? Block { get; set; }

    public int Row => _property.Row;
    public int Column => _property.Column;
    public int Priority => _property.Priority;
    public int SortingOrder { get => GetSortingOrder(); set => _model.SetSortingOrder(value); }

    /// <summary>
    /// Runs once before the first field is created, so the layer is defined when Initialize asks
    /// for its index. Reading the constant LAYER does not trigger it.
    /// </summary>
    static DNormalFieldActor() => Layers.Define(LAYER);

    public void Initialize(DNormalFieldProperty property, Transform parent, int fieldOrderFactor)
    {
        _property = property;
        // Row and Column read the property assigned above; row 2, column 3 gives "Field_2_3".
        GameObject.Name = $"Field_{Row}_{Column}";
        GameObject.Layer = Layers.Index(LAYER);
        // The parent is set before the position and scale below, which are relative to it.
        Transform.SetParent(parent, keepWorld: false);
        (Transform.LocalPosition, Transform.LocalScale) = (GetFieldPosition(), Vector3.One);
        _model.SetSprite(property);
        _model.SetSortingOrder(OrderBelowBlocks);
    }

    public Vector3 GetFieldPosition() => new(GetCoord().World, 0.35f);
    public DCoord GetCoord() => DCoord.Memoize(Row, Column);

    public bool IsEmpty() => Block == null;
    /// <summary>
    /// Replaces an occupant without a check and does not touch the block's own list of fields,
    /// which the caller has to keep in step.
    /// </summary>
    public void SetBlock(DBlockActor block, bool force) => Block = block;
    public void Clear() => Block = null;

    /// <summary>
    /// Add throws if the direction is already present, so a direction can be set once per field.
    /// </summary>
    public void SetAdjoiningField(Enum_Direction direction, DNormalFieldActor? field) => AdjoiningFields.Add(direction, field);

    public bool IsExistEmptyAdjoiningField()
    {
        // A null neighbour does not match the pattern, so the edge of the board does not count as
        // an empty field.
        foreach (var field in AdjoiningFields.Values)
            if (field is { Block: null }) return true;
        return false;
    }

    /// <summary>Always false at the edge.</summary>
    public bool IsEmptyAdjoiningFieldAll()
    {
        // One occupied or missing neighbour settles the answer. With no neighbours registered the
        // loop does not run and the result is true.
        foreach (var field in AdjoiningFields.Values)
            if (field is not { Block: null }) return false;
        return true;
    }

    /// <summary>One of the empty neighbours, of which there must be one.</summary>
    public DNormalFieldActor GetRandomAdjoiningField() =>
        DCollectionUtil.GetRandomElement(AdjoiningFields.Values.OfType<DNormalFieldActor>().Where(field => field.IsEmpty()));

    public int GetSortingOrder() => _model.GetSortingOrder();
    public void SetSprite(Sprite sprite) => _model.SetSprite(sprite);
}
