namespace Vorna;

/// <summary>
/// Decides which block colours a skill acts on. All skills that name a row share its selector, so it keeps nothing of any of them:
/// every call reads the board and makes its random choice again.
/// </summary>
public abstract class DSkillRangeColorSelector
{
    protected DBoardManager _boardManager = null!;
    protected int _pickNumber;

    protected Enum_BlockColor DustyColor => _boardManager.GetCurrentDustyBlockColor();

    public void Initialize(DBoardManager boardManager, int pickNumber) => (_boardManager, _pickNumber) = (boardManager, pickNumber);

    public List<DNormalFieldActor> Select(List<DNormalFieldActor> ranges) => SelectFields(ranges, field => field);

    public List<DSkillRangeField> Select(List<DSkillRangeField> rangeFields) => SelectFields(rangeFields, range => range.Field);

    public virtual List<Enum_BlockColor> Select(List<Enum_BlockColor> colors) => colors.FindAll(SelectedColors().Contains);

    protected virtual List<T> SelectFields<T>(List<T> items, Func<T, DNormalFieldActor> fieldOf)
    {
        var colors = SelectedColors();
        return items.FindAll(item => fieldOf(item).Block is { } block && colors.Contains(block.Color));
    }

    protected abstract List<Enum_BlockColor> SelectedColors();

    /// <summary>The toy machine doesn't count.</summary>
    protected List<Enum_BlockColor> GetBoardBlockColors() =>
    [
        .. _boardManager.GetBoardBlocks(true).Where(block => block is not DDustyBlockActor && block.Color != Enum_BlockColor.None)
            .Select(block => block.Color).Distinct()
    ];

    protected List<Enum_BlockColor> Draw(IEnumerable<Enum_BlockColor> colors) =>
        [.. DCollectionUtil.GetRandomElements(colors, _pickNumber)];

    protected List<Enum_BlockColor> DrawOthers(List<Enum_BlockColor> colors) => Draw(colors.Where(color => color != DustyColor));

    // Agreed names that nothing uses at present.
    public DSkillRangeColorSelector Clone() => CloneImpl();
    protected virtual DSkillRangeColorSelector CloneImpl() => (DSkillRangeColorSelector)MemberwiseClone();
}

/// <summary>Accepts everything, including empty fields.</summary>
public sealed class DSkillRangeColorSelector_All : DSkillRangeColorSelector
{
    protected override List<T> SelectFields<T>(List<T> items, Func<T, DNormalFieldActor> fieldOf) => items;

    protected override List<Enum_BlockColor> SelectedColors() => [.. Enum.GetValues<Enum_BlockColor>()];
}

public sealed class DSkillRangeColorSelector_NoColor : DSkillRangeColorSelector
{
    protected override List<Enum_BlockColor> SelectedColors() => [Enum_BlockColor.None];
}

public sealed class DSkillRangeColorSelector_Dusty : DSkillRangeColorSelector
{
    protected override List<Enum_BlockColor> SelectedColors() => DustyColor == Enum_BlockColor.None ? [] : [DustyColor];
}

/// <summary>Some colours other than the toy machine's.</summary>
public sealed class DSkillRangeColorSelector_ExceptDusty : DSkillRangeColorSelector
{
    public override List<Enum_BlockColor> Select(List<Enum_BlockColor> colors) =>
        DustyColor == Enum_BlockColor.None ? [] : DrawOthers(colors);

    protected override List<Enum_BlockColor> SelectedColors() => Select(GetBoardBlockColors());
}

/// <summary>Some other colours, and then the toy machine's.</summary>
public sealed class DSkillRangeColorSelector_IncludeDusty : DSkillRangeColorSelector
{
    public override List<Enum_BlockColor> Select(List<Enum_BlockColor> colors) => [.. DrawOthers(colors), DustyColor];

    protected override List<Enum_BlockColor> SelectedColors() => Select(GetBoardBlockColors());
}

/// <summary>The colour of the player's own toy.</summary>
public sealed class DSkillRangeColorSelector_MyToyPrimary : DSkillRangeColorSelector
{
    protected override List<Enum_BlockColor> SelectedColors() => [_boardManager.GameManager.GetEquippedCharacterColor()];
}

/// <summary>Some of the colours that are on the board.</summary>
public sealed class DSkillRangeColorSelector_Random : DSkillRangeColorSelector
{
    protected override List<Enum_BlockColor> SelectedColors() => Draw(GetBoardBlockColors());
}
