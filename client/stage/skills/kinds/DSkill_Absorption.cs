/*
 * Takes the food blocks in its range off the board and feeds them to the toy machine as one bite.
 * DoInvoke notes the blocks and their points, flashes them, then removes them while Fly sends a
 * trail from each to the machine. The flights run as coroutines of their own, and _trails counts
 * those under way. Only when it is back at 0 does Feed add the weight, score, skill points and
 * coins.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Pulls some blocks into the toy machine, which takes them as one bite.</summary>
public sealed class DSkill_Absorption : DSkill
{
    private const float FlashTime = 0.3f, FlightTime = 0.3f;

    private int _trails;

    protected override List<DSkillRangeField> GetInvokeRange() => PickFields(BlocksInRange(IsFood, Values[0]), Values[1]);

    private static bool IsFood(DBlockActor? block) => block is DNormalBlockActor or DItemBlockActor;

    public override void Invoke() => ChangeBoard(DoInvoke());

    private IEnumerator<Wait> DoInvoke()
    {
        // A field may have lost its block since the range was picked; IsFood is false for null,
        // which drops such fields.
        List<DBlockActor> blocks = [.. InvokeRange.Select(range => range.Field.Block!).Where(IsFood)];
        // Gathered while the blocks are still on the board, because Feed needs it after they are
        // removed.
        var absorbed = blocks.ConvertAll(block => new BlockMetaInfo(block));
        // A block with 3 skill points at step 2 gives 6, and at step 0 nothing.
        int skillPoints = blocks.Sum(block => block.SkillPoint * block.Step);
        foreach (var block in blocks) PlayEffect(Effects.Block, block.Transform.Position, AddSortingOrder + 20);
        yield return Wait.Seconds(FlashTime);

        // Without a toy machine the skill ends here, before a block is removed.
        if (BoardManager.CurrentDusty is not { } toyMachine) yield break;
        yield return InOrder(field =>
        {
            // The field may hold a different block after the flash; only those gathered above are
            // taken.
            if (field.Block is not { } block || !blocks.Contains(block)) return;
            Fly(block, toyMachine.Transform.Position);
            block.Act();
            block.RemoveForce();
        });
        while (_trails > 0) yield return Wait.Frame;

        Feed(toyMachine, absorbed, skillPoints);
    }

    private void Fly(DBlockActor block, Vector3 mouth)
    {
        // Without a trail there is nothing to wait for, and the caller still removes the block.
        if (PlayEffect(Effects.Trail, block.Transform.Position, AddSortingOrder + 30) is not { } trail)
            return;
        var held = new HeldEffect(trail);
        trail.GetBelow<InBlockColor>()?.Show(block.Color);
        _inGameController.SkillSystem.InvokeSkill(Flight());

        IEnumerator<Wait> Flight()
        {
            _trails++;
            // The finally also runs when the flight fails or is disposed midway; otherwise
            // DoInvoke would wait for ever.
            try { yield return Wait.For(trail.Transform.MoveTo(mouth, FlightTime).Ease(Ease.InQuad)); }
            finally
            {
                _trails--;
                held.Return();
            }
        }
    }

    private void Feed(DDustyBlockActor toyMachine, List<BlockMetaInfo> absorbed, int skillPoints)
    {
        var settings = GameData.GlobalDescriptorManager;
        int weight = DBlockActor.GetMatchWeight(absorbed);

        toyMachine.Hop();
        PlayEffect(Effects.Dusty, toyMachine.Transform.Position, AddSortingOrder + 50);
        BoardManager.FactorManager.Score(
            new DScore_DustyMerging_Absorption(BoardManager, toyMachine, absorbed.ConvertAll(block => block.OrigProperty)));
        toyMachine.AddMatchWeight(weight);
        toyMachine.ShowInnerCount();
        toyMachine.ApplySkillPoint(skillPoints);

        if (weight >= settings.BigMatchStartAmount)
        {
            BoardManager.InGameUI?.DeactiveBigMatchText();
            // The threshold looks at this bite's weight alone, but the display gets the machine's
            // total, read after AddMatchWeight.
            toyMachine.PlayBigMatch(toyMachine.TotalMatchWeight);
        }
        if (weight >= settings.GetCoinConditionMatchCount)
        {
            toyMachine.AcquireCoinByMerge(weight);
            DDustyBlockActor.PlayCoinSound(absorbed);
        }
    }
}
