/*
 * Plays the intro movie when the page is shown and again on each press, as a routine on the button
 * itself.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class MoviePage : Page
{
    public override string About => "the intro movie; a tap ends it";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Movie");
        var again = Kit.Button(ground, "main", "Play", Kit.At(160, 520, 320, 112));
        again.Clicked += () => again.StartRoutine(Movie.Play("intro.mp4"));
        again.StartRoutine(Movie.Play("intro.mp4"));
    }
}
