/*
 * Checks table data, creation of a colour selector by name, and delivery of figures through a
 * message broker. xUnit builds a new instance for each test, so the constructor applies the local
 * tables before each one.
 */
using Vorna.Engine;
using VornaFigure;

namespace Vorna.Tests;

/// <summary>Quick checks of rules that the stage's data relies on.</summary>
public sealed class QuennRuntimeTest : EngineTest
{
    private static DGameData gameData => GameData;

    public QuennRuntimeTest() => SetUp();

    [Fact]
    public void InitializeTest() =>
        Assert.All(gameData.CharacterDescriptorManager.Values(), toy => Assert.NotEmpty(toy.SkillList));

    /// <summary>
    /// The key is title-cased first, and the result must select the subclass ending in
    /// MyToyPrimary.
    /// </summary>
    [Fact]
    public void TitleCaseTest() => Assert.IsType<DSkillRangeColorSelector_MyToyPrimary>(
        DObjectUtil.CreateInstance<DSkillRangeColorSelector>(DStringUtil.ToTitleCase("MY_TOY_PRIMARY")));

    [Fact]
    public void InGameLogTest()
    {
        IInGameFigure[] figures =
        [
            new DInGameFigure_NormalMergeInfo_NormalBlock(1, 1), new DInGameFigure_NormalMergeInfo_NormalBlock(2, 1),
            new DInGameFigure_NormalMergeInfo_NormalBlock(3, 1), new DInGameFigure_NormalMergeInfo_NormalBlock(1, 4),
            new DInGameFigure_TimeInfo(60, 123), new DInGameFigure_CharacterInfo(),
            new DInGameFigure_BoosterBuffInfo(), new DInGameFigure_EventBuffInfo(),
        ];
        var broker = new MessageBroker();
        // The publisher has to exist before the loop publishes, or it would miss figures; the
        // comparison also covers their order.
        var log = new DFigurePublisher<IInGameFigure>(broker);
        foreach (var figure in figures) broker.Publish(figure);
        Assert.Equal(figures, log.Figures);
    }

    private static void SetUp() => LocalTables.Apply();
}
