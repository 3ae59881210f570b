using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A part of a trick's effect that adapts to the stage each time the effect begins.</summary>
public abstract class StageProp : Component
{
    private DInGameController? _stage;
    private bool _isDue;

    // An effect is enabled before it is positioned, so Begin waits for the end of the frame.
    protected override void OnEnabled() => _isDue = true;

    protected override void OnLateFrame()
    {
        if (!_isDue) return;
        _isDue = false;
        _stage = _stage.Alive() ?? Find.First<DInGameController>();
        if (_stage != null) Begin(_stage);
    }

    protected abstract void Begin(DInGameController stage);

    protected static Vector3 Middle(DBoardManager board) => DBlockUtil.GetCenterPosition(board.BoardFields);
}
