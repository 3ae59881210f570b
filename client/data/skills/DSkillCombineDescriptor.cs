/*
 * Turns the server's combine groups into ready combiners, each holding the skills that one skill
 * casts. Load builds a descriptor per row, and its constructor picks the combiner class by name
 * and gives it the sorted skills. Users get a clone through Combiner, so the descriptor's own
 * instance serves only as a template.
 */
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Skills that another skill casts.</summary>
public sealed class DSkillCombineDescriptor : Descriptor<int>
{
    /// <summary>
    /// Initialized once in the constructor and handed out only as clones.
    /// </summary>
    private readonly DSkillCombiner _combiner;

    /// <summary>Returns a new instance each time.</summary>
    public DSkillCombiner Combiner => _combiner.Clone();

    public DSkillCombineDescriptor(int id, GameSkillCombineGroup row) : base(id)
    {
        // The title-cased type text selects the class to create, so renaming a combiner class
        // breaks the rows that name it. An unknown type stops the load here instead of failing
        // later when the skill is cast.
        _combiner = DObjectUtil.CreateInstance<DSkillCombiner>(DStringUtil.ToTitleCase(row.combineType))
            ?? throw new InvalidDataException($"Skills can't be combined by '{row.combineType}'.");
        // Entries without a positive id are dropped, and the rest are sorted by order number, with
        // ties keeping the server's order. For example, ids 7, 0 and 5 with orders 2, 1 and 1
        // become 5, 7.
        _combiner.Initialize([.. row.skillInfoList.Where(skill => skill.id > 0).OrderBy(skill => skill.orderNo)
            .Select(skill => new DSkillCombineIndicidualInfo(skill))], row.randomPickNum);
    }

    public sealed class Manager : DescriptorManager<int, DSkillCombineDescriptor>, IReceivedDescriptorManager
    {
        public override void Load(IServerMessage message) =>
            Fill(((GameSkillCombineGroupInfo)message).skillCombineGroupDict, (id, row) => new(id, row));
        public override void Link(DGameData gameData) => LinkRows(gameData);
    }

    // Agreed names that nothing uses at present.
    public DSkillCombineDescriptor(int id, SkillCombineData.SkillCombine row) : this(id, new GameSkillCombineGroup
    {
        combineType = row.CombineType,
        randomPickNum = row.RandomPickNum,
        skillInfoList = row.IndicidualSkillInfo.ConvertAll(skill =>
            new SkillCombineGroupSkillInfo { id = skill.Id, orderNo = skill.OrderNo, delay = skill.Delay, randomRate = skill.RandomRate })
    })
    { }
}

/// <summary>One skill of a combine group.</summary>
public sealed class DSkillCombineIndicidualInfo(SkillCombineGroupSkillInfo row)
{
    public int Id { get; } = row.id;
    public int Order { get; } = row.orderNo;
    /// <summary>Seconds before it is cast.</summary>
    public float Delay { get; } = (float)row.delay;
    public int RandomRate { get; } = row.randomRate;
}
