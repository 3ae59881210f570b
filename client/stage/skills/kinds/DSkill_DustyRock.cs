namespace Vorna;

/// <summary>Turns the blocks at its targets into rocks for some seconds.</summary>
public sealed class DSkill_DustyRock : DSkill
{
    public override void Invoke()
    {
        foreach (var block in _targets.Select(field => field.Block).OfType<DBlockActor>().Distinct())
            block.PushBuff(new DBlockBuff_Rock(block, Values[0]));
    }
}
