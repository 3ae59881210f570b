/*
 * Runs a picture-by-picture animation on an image and spells out which picture each frame shows.
 * Clip builds the clips, and the local function Play switches to one and collects the names of the
 * pictures. One component plays all clips in turn, so each call starts from what the last one
 * left.
 */
using Utilities.Animation;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SpriteAnimationTests : EngineTest
{
    /// <summary>
    /// Each picture is named by its digit, so a string such as "012" gives the order in which they
    /// were seen.
    /// </summary>
    private static readonly Sprite[] Pictures = [.. "012345".Select(name => Sprite.Of(Texture.White) with { Name = name.ToString() })];

    /// <summary>
    /// The clip's fields are private and are set by name through reflection. If one is renamed,
    /// GetField returns null and the test fails here. The delay of 0.1 equals the frame step used
    /// below, so each frame is one turn.
    /// </summary>
    private static SpriteChunk Clip(string name, int pictures, bool loops)
    {
        var clip = new SpriteChunk();
        foreach (var (field, value) in new (string, object)[]
        {
            ("animationName", name), ("delayTime", 0.1f), ("loop", loops), ("animationList", Pictures[..pictures].ToList()),
        })
            typeof(SpriteChunk)
                .GetField(field, System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.SetValue(clip, value);
        return clip;
    }

    [Fact]
    public void Pictures_follow_one_another_across_clips()
    {
        var image = new GameObject("Image", null, new RectTransform()).Add<Image>();
        var book = image.GameObject.Add<SpriteAnimation>();
        book.ChangeAnimation([Clip("walk", 3, loops: true), Clip("rest", 5, loops: false)]);
        string Play(string clip, int steps)
        {
            book.ChangePlaying(clip);
            Loop.Advance(1, 0.1f);   // the first frame only starts it
            string seen = "";
            for (int i = 0; i < steps; i++)
            {
                Loop.Advance(1, 0.1f);
                seen += image.Sprite!.Name;
            }
            return seen;
        }

        Assert.Equal("01220", Play("walk", 5));   // the last one stays for another turn before the first comes back
        // The component is already running by now, so the unrecorded frame uses up picture 0.
        // Without a loop the last picture stays.
        Assert.Equal("12344", Play("rest", 5));
        // An unknown clip name leaves the last picture standing.
        Assert.Equal("4", Play("nothing", 1));
    }
}
