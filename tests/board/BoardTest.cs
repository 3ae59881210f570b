using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna.Tests;

/// <summary>A board without a window, set and read as a picture in text.</summary>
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
        // Rules are tested with the values that the game has itself, however its tables are tuned.
        Board.GameData.GlobalDescriptorManager.Load(new GameGlobalWeightInfo { globalWeightDict = [] });
        Board.InGameData.Initialize(Board.GameData, DDataManager.Instance.UserData);
        new GameObject("Factors").Add<DInGameFactor>();
        Player = new RandomPlayer(Controller);
    }
}
