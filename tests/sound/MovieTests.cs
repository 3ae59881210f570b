/*
 * Runs a routine that waits for a movie and checks that it goes on once, whether the movie plays
 * out, is touched or doesn't exist.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class MovieTests : EngineTest
{
    [Theory]
    [InlineData("intro.mp4", false)]
    [InlineData("intro.mp4", true)]
    [InlineData("nothing.mp4", false)]
    public void A_movie_ends_by_itself_or_at_a_touch(string name, bool touched)
    {
        LogWatch.Expect("nothing.mp4");
        var host = new GameObject("host").Add<SoundBank>();
        host.StartRoutine(Steps());
        Loop.Advance(30);
        Assert.Equal(name == "intro.mp4", Find.ByName("Movie") != null);
        if (touched) Input.Press(new(320, 500));
        // A touch must end the movie within 2 frames; otherwise 450 are enough for it to play out.
        Loop.Advance(touched ? 2 : 450);
        Assert.Null(Find.ByName("Movie"));
        Assert.Equal(["over"], Recorded);

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(Movie.Play(name));
            Recorded.Add("over");
        }
    }
}
