/*
 * Checks the bonus round that follows the end of play: first the roulette alone, stepped by hand,
 * then the whole round on a prepared board until the game is over. The second test sets the board,
 * the toy's colour and a full skill gauge before it enters the state, as the round works with what
 * it finds there.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class LastBonusTests : StageTest
{
    [Theory]
    [InlineData(0, 10)]
    [InlineData(2, 10)]
    [InlineData(3, 16)]
    [InlineData(1, 3)]
    public void The_roulette_stops_on_the_chosen_toy(int chosen, int steps)
    {
        Begin();
        var roulette = Part<DInGameLastBonusColorSelect>();
        var toy = Stage.GameManager.CharacterInfos[chosen];
        roulette.ResetFactor();
        roulette.SetSelectedColor(toy.ColorDescriptor!.ColorName, steps);
        // The roulette is told its number of steps beforehand and must show the chosen toy after
        // exactly that many, whether 3, 10 or 16.
        for (int i = 0; i < steps; i++) roulette.ChangeCharacter();
        Assert.Equal(toy.CharacterDescriptor!.Name, TextOf("Name"));
    }

    [Theory]
    [InlineData("y")]   // the toy machine's own colour, which flies into it
    [InlineData("b")]
    public void A_full_skill_gauge_strikes_the_blocks_of_one_colour(string left)
    {
        Begin();
        // The three cells filled from the parameter lie apart from each other, so they form no
        // group of their own.
        BoardText.Read(Stage.BoardManager, $"""
            .  .  .  .  .  .  .
            .  .  .  .  .  .  .
            .  .  .  Y  Y  .  .
            .  .  .  Y  Y  .  .
            .  .  .  .  .  .  .
            .  .  .  .  .  .  .
            {left}  .  {left}  .  .  .  {left}
            """);
        Stage.GameManager.CurrentDustyColor = Enum_BlockColor.Yellow;
        UI.SkillButton.IncreaseSkillGauge(1000);
        Stage.SetState<DInGameState_LastBonus>();
        // Waits frame by frame for the end, but for 20 seconds at most, so a round that hangs
        // fails the next check instead of blocking the run.
        for (int i = 0; i < 20 * Second && !Stage.IsCurrState<DInGameState_GameOver>(); i++) Loop.Advance(1);
        Assert.True(Stage.IsCurrState<DInGameState_GameOver>());
        Assert.Empty(Stage.BoardManager.GetBoardBlocksByType<DNormalBlockActor>(true));
        Assert.True(Factors.GetCurrScore() > 0);
        Assert.False(UI.SkillButton.IsReady);
    }
}
