using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Lifts a block above a cut-in's shade. All blocks get their sorting orders back when the skill is over.</summary>
public sealed class Spotlight : StageProp
{
    /// <summary>The toy machine, instead of the block at this place.</summary>
    [Wired] private bool _onToyMachine;

    [Wired] private int _order;

    protected override void Begin(DInGameController stage)
    {
        var board = stage.BoardManager;
        var block = _onToyMachine
            ? board.CurrentDusty
            : board.BoardFields.MinBy(field => Vector3.Distance(field.Transform.Position, Transform.Position))!.Block;
        if (block != null && block.GetSortingOrder() < _order) block.SetSortingOrder(_order);
    }
}
