/*
 * Calls the score, bonus and cheer texts of the stage's UI directly and checks their wording,
 * place, size and life. Most tests load a running stage with Begin, call one of the UI's Invoke
 * methods on a target transform, move time on with Loop.Advance and then search the scene for what
 * is shown. The combo and crown tests go through Factors instead, so they also cover the way from
 * a changed value to the widget. Time is counted in frames, with Second frames to one second.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class FloatingTextTests : StageTest
{
    /// <summary>
    /// Joins the labels below the first T found. Unused labels hold empty text and add nothing, so
    /// a match means that the filled ones spell just the expected words. It fails if no T is in the
    /// scene.
    /// </summary>
    private string Shown<T>() where T : Component => string.Concat(Find.First<T>()!.GetAllBelow<Label>().Select(label => label.Text));

    [Fact]
    public void Points_rise_and_go_back_to_their_pool()
    {
        Begin();
        // Counted before any text is asked for, inactive ones included, so this is the stock made
        // in advance. The seven calls that follow go one past these six, and the seventh must
        // still appear.
        int ready = UI.GetAllBelow<DScoreUI>(inactive: true).Count;
        var target = Stage.BoardManager.CurrentDusty!.Transform;
        for (int i = 0; i < 7; i++) UI.InvokeScoreUI(1234567, target);
        Assert.Equal(6, ready);
        Assert.Equal(7, Find.All<DScoreUI>().Count());
        Assert.Equal("1,234,567", Shown<DScoreUI>());
        Loop.Advance(Second);
        Assert.Empty(Find.All<DScoreUI>());
        // A negative score is shown as zero, without a sign.
        UI.InvokeScoreUI(-5, target);
        Assert.Equal("0", Shown<DScoreUI>());

        UI.InvokeDustyBufferingScoreUI(1234, target);
        Assert.Equal("+1,234", Shown<DDustyBufferingScoreUI>());
        // Without a target the combo text stands at ComboScorePlace.
        UI.InvokeComboScoreUI(500, null);
        Assert.Equal(UI.ComboScorePlace.Position.X, Find.First<DComboScoreUI>()!.Transform.Position.X, 3);
    }

    [Fact]
    public void Every_text_stands_at_its_place_and_shows_to_its_end()
    {
        Begin();
        var target = Stage.BoardManager.CurrentDusty!.Transform;
        UI.InvokeDustyScoreUI(3, 1, target);
        UI.InvokeDustyScoreUI(5, 1, target);
        UI.InvokeDustyBufferingScoreUI(4, target);
        UI.InvokeScoreUI(1, target);
        UI.InvokeBubbleBlockUsingUI("BONUS\nTIME", target);
        UI.InvokeBubbleBlockUsingUI("BONUS\nCOIN", target);
        // After 20 frames the texts must still exist but have finished growing, so each scale is
        // back to one.
        Loop.Advance(20);
        var texts = Find.All<FloatingText>().ToList();
        Assert.All(texts, text => Assert.Equal(Vector3.One, text.Transform.LocalScale));
        Assert.All(texts, text => Assert.InRange(Vector3.Distance(target.Position, text.Transform.Position), 0, 0.001f));
        // A text may carry several labels and fill only some, so empty ones are left out. The six
        // calls must give six heights, and as these are sorted, a strict rise from each to the
        // next means that no two lines share a height, even where the same kind was called twice.
        var heights = texts.SelectMany(text => text.GetAllBelow<Label>()).Where(label => label.Text != "")
            .Select(label => label.Transform.Position.Y).Order().ToList();
        Assert.Equal(6, heights.Count);
        Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.True(pair.Second > pair.First));
    }

    [Theory]
    [InlineData(0, "Normal")]
    [InlineData(1, "Big")]
    public void A_big_bite_has_larger_points(int above, string label)
    {
        Begin();
        // The start amount itself still counts as normal; only one more turns the text big. The
        // object name of the single filled label tells which style was used.
        UI.InvokeDustyScoreUI(100, Stage.BoardManager.GameData.GlobalDescriptorManager.BigMatchStartAmount + above,
            Stage.BoardManager.CurrentDusty!.Transform);
        Assert.Equal(label, Find.First<DDustyScoreUI>()!.GetAllBelow<Label>().Single(text => text.Text != "").GameObject.Name);
    }

    [Fact]
    public void The_cheer_restarts_for_each_big_bite()
    {
        Begin();
        var target = Stage.BoardManager.CurrentDusty!.Transform;
        UI.InvokeDustyBigMatchText(7, target);
        var cheer = UI.BigMatchText!;
        Loop.Advance(30);
        UI.InvokeDustyBigMatchText(11, target);
        Assert.Same(cheer, UI.BigMatchText);
        // Now 60 frames have passed since the first cheer but only 30 since the second. A further
        // second brings the second cheer to 90 frames, by which time it must be hidden.
        Loop.Advance(30);
        Assert.True(cheer.GameObject.ActiveSelf);   // the first cheer's end must not hide the second
        Loop.Advance(Second);
        Assert.False(cheer.GameObject.ActiveSelf);
    }

    [Fact]
    public void A_cheer_beside_the_edge_stays_on_the_board()
    {
        Begin();
        var corner = Stage.BoardManager.BoardFields.First().Transform;
        UI.InvokeDustyBigMatchText(7, corner);
        var words = UI.BigMatchText!.GetBelow<Label>()!;
        float leftmost = float.MaxValue;
        for (int i = 0; i < 30; i++)
        {
            Loop.Advance(1);
            // The width follows the label's scale, which can change from frame to frame. Taking
            // the smallest left edge over 30 frames therefore catches the words at their widest.
            float half = words.PreferredWidth * words.Transform.LocalScale.X / 2;
            float middle = UI.BigMatchText.Transform.LocalPosition.X + words.Transform.Parent!.LocalPosition.X;
            leftmost = Math.Min(leftmost, middle - half);
        }
        // The cheer itself stays at the corner, so the words must be moved by their parent, whose
        // offset is part of the middle above. The upper bound of 24 units also forbids pushing
        // them further inward than needed.
        Assert.Equal(corner.Position.X, UI.BigMatchText.Transform.Position.X, 3);
        Assert.InRange(leftmost, -Screen.DesignWidth / 2, -Screen.DesignWidth / 2 + 24);
    }

    [Fact]
    public void A_combo_blinks_before_it_is_too_late()
    {
        Begin();
        Factors.Combo();
        Factors.Combo();
        var words = UI.ComboWidget!.GetAllBelow<Label>();
        Assert.Equal("2", words[0].Text);
        float window = Factors.ComboSystem.AvailableTime.Value;
        // At 35 hundredths of the window the words are still fully opaque. The next 30 frames must
        // show both alpha values, 0.6 and 1, and no others.
        Loop.Advance((int)(window * 0.35f * Second));
        Assert.All(words, word => Assert.Equal(1, word.Color.A));
        var seen = new HashSet<float>();
        for (int i = 0; i < 30; i++)
        {
            Loop.Advance(1);
            seen.Add(words[0].Color.A);
        }
        Assert.Equal([0.6f, 1], seen.Order());
        // A whole window more is past the end however much was used before, so the widget must be
        // gone.
        Loop.Advance((int)(window * Second));
        Assert.Null(UI.ComboWidget);
    }

    [Fact]
    public void A_crown_appears_with_the_first_score_above_the_best_of_the_week()
    {
        LocalTables.Apply();
        User.UpdateBestScore(1000);
        Begin();
        // A total of 1000 only equals the best score and brings no crown; the one point after it
        // makes 1,001 and does.
        Factors.AddToTotalScore(1000);
        Assert.False(Thing("Best").ActiveSelf);
        Factors.AddToTotalScore(1);
        Assert.Equal((true, "1,001"), (Thing("Best").ActiveSelf, TextOf("Score")));
    }
}
