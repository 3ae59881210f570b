using Vorna.Engine;
using VornaGuide;
using VORNA.Network.Push;

namespace Vorna.Tests;

/// <summary>A board without a window, set up and read back as text.</summary>
public abstract class BoardTest : EngineTest
{
    protected const string Empty = ".  .  .  .  .  .  .\n";

    protected readonly DInGameController Controller;
    protected readonly RandomPlayer Player;

    protected DBoardManager Board => Controller.BoardManager;
    protected DFactorManager Factors => Controller.FactorManager;

    protected BoardTest()
    {
        new GameObject("Main Camera").Add<Camera>();
        Controller = LocalStage.Open();
        while (Controller.LockUserInput) Loop.Advance(1);
        // The rules are tested with the built-in defaults, so that tuning the tables doesn't affect them.
        Board.GameData.GlobalDescriptorManager.Load(new GameGlobalWeightInfo { globalWeightDict = [] });
        Board.InGameData.Initialize(Board.GameData, User);
        new GameObject("Factors").Add<DInGameFactor>();
        Player = new RandomPlayer(Controller);
    }

    /// <summary>Fills the upper rows, which stand in lines or between slashes, and empties the others.</summary>
    protected void Fill(string rows)
    {
        string[] lines = rows.Split(['/', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        BoardText.Read(Board, string.Join('\n', lines) + "\n" + string.Concat(Enumerable.Repeat(Empty, 7 - lines.Length)));
    }

    /// <summary>Fills the upper rows and waits until they rest; no new blocks will come.</summary>
    protected void Lay(string rows)
    {
        Fill(rows);
        Board.IsValidCreateNextBlock = false;
        Controller.SetState<DInGameState_Idle>();
        Player.WaitUntilIdle();
    }

    /// <summary>Swipes on the copy with which hints are found.</summary>
    protected DInGameBoardSimulator SwipeCopy(Enum_Direction direction)
    {
        var copy = new DInGameBoardSimulator();
        copy.Init(7, 7);
        copy.AddBlocks(Board.GetBoardBlocks(true));
        copy.Swipe(direction);
        return copy;
    }
}
