using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Mirrors a prop that extends to the upper right, if it would leave the screen or reach under the cut-in's band.</summary>
public sealed class FacesInward : StageProp
{
    /// <summary>How far right of and above the board's middle it still has room.</summary>
    [Wired] private Vector2 _room;

    protected override void Begin(DInGameController stage)
    {
        var off = Transform.Position - Middle(stage.BoardManager);
        Transform.LocalScale = new Vector3(off.X > _room.X ? -1 : 1, off.Y > _room.Y ? -1 : 1, 1);
    }
}
