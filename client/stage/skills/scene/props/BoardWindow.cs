using Vorna.Engine;

namespace Vorna;

/// <summary>Keeps its mask over the board wherever the effect plays, so that beams end at the board's edge.</summary>
public sealed class BoardWindow : StageProp
{
    /// <summary>What is seen through it, at the effect's own place.</summary>
    [Wired] private Transform _content = null!;

    protected override void Begin(DInGameController stage)
    {
        Transform.Position = Middle(stage.BoardManager);
        _content.Position = Transform.Parent!.Position;
    }
}
