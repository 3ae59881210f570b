/*
 * Decides while aiming what to make, and makes it when invoked. GetInvokeRange fills _queue with
 * block properties and picks fields for them; DoInvoke then takes one property for each field it
 * visits. The queue is the only link between the two, so aiming must come first, and each aiming
 * fills it anew.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Puts new blocks on empty fields. If no field is empty, blocks of lower priority are removed while it aims.</summary>
public sealed class DSkill_Generate : DSkill
{
    private List<DSkillGenerateInfo> _generateInfos = [];
    private Queue<DBlockProperty> _queue = [];

    protected override void OnInitialized() =>
        _generateInfos = GameData.SkillGenerateGroupDescriptorManager.GetGenerateGroup(Values[0])?.GetGenerateInfo() ?? [];

    protected override List<DSkillRangeField> GetInvokeRange()
    {
        _queue = new(_generateInfos.SelectMany(CreateProperties));
        // Must come before MakeRoom, whose Peek throws on an empty queue.
        if (_queue.Count == 0) return [];
        var empty = SkillRange.FindAll(range => range.Field.IsEmpty());
        // One empty field is enough to avoid removals: with one empty and three blocks queued,
        // only that field is filled.
        return empty.Count > 0 ? PickFields(empty, _queue.Count) : MakeRoom();
    }

    private IEnumerable<DBlockProperty> CreateProperties(DSkillGenerateInfo info)
    {
        var colors = ColorSelector(info.ColorSelectionId).Select(_inGameController.GameManager.GetAppearColors());
        int step = Math.Clamp(info.BlockSpecifier.Step, 0, InGameData.BlockMaxStep - 1);
        for (int i = 0; i < info.Count; i++)
        {
            // The colour is drawn anew for each block, so a Count of 3 can give three colours. ALL
            // with no colour to draw from, or another selection type, makes no block.
            var row = info.SelectionType switch
            {
                Enum_Selection.TARGET => info.BlockSpecifier.GetDescriptor(),
                Enum_Selection.ALL when colors.Count > 0 => info.BlockSpecifier.GetDescriptor(DCollectionUtil.GetRandomElement(colors)),
                _ => null
            };
            if (row != null) yield return row.CreateProperty(null, step);
        }
    }

    private List<DSkillRangeField> MakeRoom()
    {
        // Only the first queued block is compared, even when several are to be made.
        var lesser = BoardManager.LessPriorityFields(SkillRange.Select(range => range.Field).Distinct(), _queue.Peek());
        var fields = DCollectionUtil.GetRandomElements(lesser, _queue.Count);
        foreach (var field in fields) BoardManager.RemoveForceBlock(field);
        return fields.ConvertAll(field => new DSkillRangeField(field, 0, 1, false));
    }

    public override void Invoke() => ChangeBoard(DoInvoke());

    private IEnumerator<Wait> DoInvoke()
    {
        int effects = 0;
        yield return InOrder(field =>
        {
            if (!_queue.TryDequeue(out var property) || !field.IsEmpty()) return;
            var block = BoardManager.BlockFactory.CreateBlockActor(property, field);
            Lift(block);
            // Only an effect that really started is counted, because its callback is what lowers
            // the count for the loop below.
            if (PlayEffect(Effects.Block, block.Transform.Position, AddSortingOrder + 30, () => effects--) != null) effects++;
        });
        while (effects > 0) yield return Wait.Frame;
        _queue.Clear();
    }
}
