using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Puts a prop where its trick happens.</summary>
public sealed class PropPlace : StageProp
{
    public enum Spot { Middle, ToyMachine, Target, NearestField }

    /// <summary>NearestField is the affected field that is closest to the board's centre.</summary>
    [Wired] private Spot _spot;

    protected override void Begin(DInGameController stage)
    {
        var middle = Middle(stage.BoardManager);
        var skill = stage.SkillSceneSystem?.GetRegisterSkill();
        var place = _spot switch
        {
            Spot.ToyMachine => stage.BoardManager.CurrentDusty?.Transform.Position,
            Spot.Target => skill?.SkillRange.Find(range => range.IsControPoint)?.Field.Transform.Position,
            Spot.NearestField => skill?.InvokeRange.Select(range => range.Field.Transform)
                .MinBy(field => Vector3.Distance(field.Position, middle))?.Position,
            _ => null
        };
        Transform.Position = place ?? middle;
    }
}
