using Vorna.Engine;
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
}
