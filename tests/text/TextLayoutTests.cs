/*
 * Tests line breaking, alignment, shrinking and cutting without drawing anything. A layout is used
 * in two steps: `Write` takes the text and its style, then `Place` fits it into a rectangle, after
 * which lines, size and positions can be read. The same layout can be placed again in another
 * rectangle without writing the text anew. The expected breaks depend on the widths of the glyphs
 * at the size in `Style`, so changing that size upsets the numbers in most tests here.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>
/// xUnit doesn't run the tests of one collection in parallel with each other.
/// </summary>
[Collection("engine")]
public sealed class TextLayoutTests
{
    private static readonly TextStyle Style = new() { Size = 20 };

    private static string[] Lines(TextLayout layout) => [.. Enumerable.Range(0, layout.LineCount).Select(layout.Line)];

    [Theory]
    [InlineData("Fill them and play on", "Fill them|and play on", 115)]        // at spaces
    [InlineData("하트를 모두 사용했어요", "하트를 모두|사용했어요", 110)]                // Korean too
    [InlineData("玩具工廠。玩具工廠", "玩具工|廠。玩具|工廠", 84)]                     // between characters, never before a full stop
    [InlineData("玩「具」工廠", "玩|「具」|工廠", 64)]                             // nor after an opening bracket
    [InlineData("今すぐロードします", "今すぐ|ロードします", 130)]                     // Japanese between its phrases
    [InlineData("新しい工房のお店", "新しい|工房の|お店", 90)]
    [InlineData("หัวใจ\u200Bหมด\u200Bแล้ว", "หัวใจ\u200Bหมด\u200B|แล้ว", 90)]       // Thai marks its words
    [InlineData("Extraordinarily", "Extraor|dinarily", 80)]                  // a word that no line can hold
    [InlineData("two\n\nlines", "two||lines", 300)]
    public void Lines_end_where_a_reader_expects_it(string text, string lines, float width)
    {
        var layout = new TextLayout();
        layout.Write(text, Style);
        layout.Place(new Rect(0, 0, width, 200), TextAlignment.TopLeft, wraps: true);
        // An empty piece between two bars stands for an empty line: "two||lines" expects three
        // lines, the middle one blank.
        Assert.Equal(lines.Split('|'), Lines(layout));
        Assert.True(layout.Size.X <= width);
    }

    [Theory]
    [InlineData("All five hearts are used up. Fill them now?", "All five hearts|are used up.|Fill them now?", 170)]
    [InlineData("Hippopotamusses a b", "Hippopotamusses|a b", 185)]   // no word is broken for it
    [InlineData("Join us. Your gifts are here.", "Join us.|Your gifts are here.", 220)]   // but whole clauses come first
    [InlineData("玩具會吃掉方塊，越多越好！", "玩具會吃掉方塊，|越多越好！", 200)]
    [InlineData("玩具會吃掉方塊，越多越好！", "玩具會吃掉方|塊，越多越好！", 145)]   // unless they need more room
    public void Centred_lines_are_about_equally_long(string text, string lines, float width)
    {
        var layout = new TextLayout();
        layout.Write(text, Style);
        // The centred alignment is what asks for balanced lines; the test above uses the top left,
        // where lines are simply filled.
        layout.Place(new Rect(0, 0, width, 200), TextAlignment.Center, wraps: true);
        Assert.Equal(lines.Split('|'), Lines(layout));
    }

    [Fact]
    public void Tags_shape_the_text_and_unknown_ones_stay()
    {
        var layout = new TextLayout();
        layout.Write("<color=#ff7200>[Rulo]</color> <size=200%>big</size> I <3 <b>toys</b></none>", Style, tags: true);
        layout.Place(default, TextAlignment.Center);
        Assert.Equal("[Rulo] big I <3 toys</none>", layout.Line(0));
        // The tallest piece sets the height of the line: 200% of 20 is 40.
        Assert.Equal(40 * Style.LineHeight, layout.Size.Y, 3);

        // Without `tags` the same kind of markup is plain text.
        layout.Write("<b>plain</b>", Style);
        layout.Place(default, TextAlignment.Center);
        Assert.Equal("<b>plain</b>", layout.Line(0));
    }

    [Fact]
    public void Text_stands_where_its_alignment_says_and_shrinks_to_fit()
    {
        var layout = new TextLayout();
        layout.Write("Level 11", Style);
        var size = layout.Measure();
        layout.Place(new Rect(100, 0, 200, 50), TextAlignment.Right);
        // The right edge is at 100 + 200 = 300, so the first character starts the text's width
        // before it.
        Assert.Equal(300 - size.X, layout.PlaceOf(0).X, 2);
        // The text has eight characters, so index 8 is the place after the last one.
        Assert.Equal(300, layout.PlaceOf(8).X, 2);

        layout.Place(new Rect(0, 0, size.X * 0.8f, 50), TextAlignment.Center, fits: true);
        Assert.Equal(0.8f, layout.Shrink, 2);
        // A rectangle with room to spare leaves the text at its own size, and the earlier
        // shrinking doesn't linger.
        layout.Place(new Rect(0, 0, size.X + 1, 50), TextAlignment.Center, fits: true);
        Assert.Equal(1, layout.Shrink);

        layout.Write("Extraordinary toys", Style);
        layout.Place(new Rect(0, 0, 130, 100), TextAlignment.Center, wraps: true, fits: true);
        Assert.Equal(["Extraordinary", "toys"], Lines(layout));   // rather than a broken word
        Assert.InRange(layout.Shrink, 0.8f, 0.99f);
    }

    [Theory]
    [InlineData("wwwwwwwwwwww overtook you!", "wwwwwwwww…", false, 30)]
    [InlineData("Somebody with a long name overtook you!", "Somebody with a|long name over…", true, 44)]
    public void A_text_that_would_become_too_small_to_read_is_cut(string text, string lines, bool wraps, float height)
    {
        var layout = new TextLayout();
        layout.Write(text, Style);
        layout.Place(new Rect(0, 0, 140, height), TextAlignment.Center, wraps, fits: true);
        // Shrinking stops at 16, which is 0.8 of 20. What still doesn't fit is dropped and ends in
        // an ellipsis.
        Assert.Equal((lines, 16), (string.Join('|', Lines(layout)), Style.Size * layout.Shrink));
        // The cut affects only that placement: with enough width the whole text is back without
        // another `Write`.
        layout.Place(new Rect(0, 0, 600, height), TextAlignment.Center, wraps, fits: true);
        Assert.Equal(text, layout.Line(0));
    }

    [Fact]
    public void A_steady_label_makes_no_garbage()
    {
        var layout = new TextLayout();
        Assert.Equal(0, Garbage.Of(Work));

        void Work()
        {
            layout.Write("254,800", Style);
            layout.Place(new Rect(0, 0, 200, 50), TextAlignment.Center, wraps: true);
        }
    }
}
