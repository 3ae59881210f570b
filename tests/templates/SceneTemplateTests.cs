/*
 * Loads the same scene twice and checks that the second load destroys the first canvas and ties
 * the new one to the scene's own camera.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SceneTemplateTests : EngineTest
{
    [Fact]
    public void A_scene_comes_from_the_content_anew_each_time()
    {
        Scenes.Load("_CorpLogo");
        Loop.Advance(1);
        var first = Find.First<Canvas>()!;
        Assert.NotNull(first.Camera);
        Assert.Same(Find.First<Camera>(), first.Camera);

        Scenes.Load("_CorpLogo");
        Loop.Advance(1);
        Assert.True(first.IsDestroyed);
        Assert.Same(Find.First<Camera>(), Find.First<Canvas>()!.Camera);
    }
}
