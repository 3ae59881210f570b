using System.Numerics;

namespace Vorna.Engine;

/// <summary>Full-screen movies. Each is a built-in template that lasts as long as its clip.</summary>
public static class Movie
{
    private const int AboveAll = 30000;

    /// <summary>
    /// Plays a movie to its end or to the first touch: <c>yield return Wait.For(Movie.Play("intro.mp4"));</c> It fills the screen,
    /// keeps its aspect ratio and has a black background.
    /// </summary>
    public static IEnumerator<Wait> Play(string name)
    {
        if (Resources.Find<GameObject>("Movies/" + Path.GetFileNameWithoutExtension(name)) is not { } template)
        {
            Log.Missing($"movie '{name}'");
            yield break;
        }
        var screen = new GameObject("Movie", null, new RectTransform());
        try
        {
            screen.Add<Canvas>().Order = AboveAll;
            screen.Add<HitTester>();
            new GameObject("Ground", screen.Transform, RectTransform.Filling()).Add<Image>().Color = Color.Black;
            var movie = template.Instantiate(screen.Transform);
            var player = movie.GetBelow<ClipPlayer>();
            do
            {
                Fill(movie.Transform);
                yield return Wait.Frame;
            }
            while (player is { IsPlaying: true } && !Input.Touches.Any(touch => touch.Phase == TouchPhase.Began));
        }
        finally { Routines.Start(Close(screen)); }
    }

    // The last picture stays until the end of the frame, since the next scene appears a frame later.
    private static IEnumerator<Wait> Close(GameObject screen)
    {
        yield return Wait.EndOfFrame;
        screen.Destroy();
    }

    private static void Fill(Transform movie)
    {
        if (movie is not RectTransform rect) return;
        float scale = Math.Max(Screen.Width / rect.Width, Screen.Height / rect.Height);
        rect.LocalScale = new Vector3(scale, scale, 1);
    }
}
