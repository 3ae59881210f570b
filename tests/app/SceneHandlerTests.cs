/*
 * Checks the order in which a scene controller runs the steps of a scene's handler, and when a
 * screen fade reports its end. Scenes.Source is replaced, so each scene is an empty root; except
 * for "plain", it carries a Recorder that notes its steps. The constructor also subscribes to the
 * controller's ready message, so steps, callbacks and messages share one ordered list.
 */
using R3;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SceneHandlerTests : EngineTest
{
    /// <summary>
    /// Static because the handlers are created by the engine and have no reference to the test; the
    /// constructor clears it for each test.
    /// </summary>
    private static readonly List<string> Steps = [];
    private readonly Func<string, IReadOnlyList<GameObject>?> _source = Scenes.Source;

    private sealed class Recorder : SceneHandler
    {
        /// <summary>
        /// Waiting a frame before recording exposes a controller that starts the next step without
        /// finishing this one.
        /// </summary>
        private IEnumerator<Wait> Step(string name)
        {
            yield return Wait.Frame;
            Steps.Add($"{SceneName} {name}");
        }

        public override IEnumerator<Wait> DoRequestServer() => Step("request");
        public override IEnumerator<Wait> DoStartLoad() => Step("load");
        public override IEnumerator<Wait> DoBuffering() => Step("buffer");
        /// <summary>
        /// Appends the next scene's name if the parameter carries one, as in "finishfourth".
        /// </summary>
        public override IEnumerator<Wait> DoFinishLoad(object? param) => Step("finish" + (param as EyeCatchSceneData)?.nextSceneName);
        public override void AfterLoadingFadeOut() => Steps.Add($"{SceneName} seen");
    }

    public SceneHandlerTests()
    {
        Steps.Clear();
        Scenes.Source = name =>
        {
            var root = GameObject.Template("Root");
            if (name == "plain") return [root];
            root.Tag = SceneHandler.RootTag;
            root.Add<Recorder>();
            return [root];
        };
        SceneController.Instance.SceneMessageBroker.Receive<SceneHandler?>().Subscribe(handler => Steps.Add($"ready {handler?.SceneName}"));
    }

    [Fact]
    public void A_handler_prepares_its_scene_step_by_step()
    {
        var controller = SceneController.Instance;
        Scenes.Load("first");
        Loop.Advance(1);
        // For a scene that is already loaded: the server request is left out, and the handler is
        // told once the fade is over.
        controller.StartRoutine(controller.LoadSceneSelf(controller.CurrSceneHandler!));
        Loop.Advance(10);
        Assert.Equal(["first load", "first buffer", "first finish", "first seen", "ready first"], Steps);
        Steps.Clear();

        controller.LoadSceneAsync("second", Enum_LoadSceneMode.Additive, () => Steps.Add("completed"));
        Loop.Advance(10);
        Assert.Equal(["second request", "second load", "second buffer", "second finish", "completed", "ready second"], Steps);
        Assert.Equal("second", controller.CurrSceneHandler!.SceneName);
        Assert.True(controller.IsLoadedScene("first"));
        Steps.Clear();

        // Loads "third" and passes "fourth" on to it as data. The completion callback is not
        // called here; it is left to the third scene.
        controller.LoadSceneWithEyeCatch("fourth", "third", onCompleted: () => Steps.Add("the third scene's business"));
        Loop.Advance(10);
        Assert.Equal(["third request", "third load", "third buffer", "third finishfourth", "ready third"], Steps);
        Steps.Clear();

        // A scene without a handler yields no steps, no ready message and no completion, even with
        // a handler's preparation started right after it.
        controller.LoadSceneAsync("plain", Enum_LoadSceneMode.Single, () => Steps.Add("completed"));
        controller.StartRoutine(controller.LoadSceneSelf(controller.CurrSceneHandler!));
        Loop.Advance(10);
        Assert.Empty(Steps);
    }

    [Theory]
    [InlineData(1, 0, 0.5f, 31)]
    [InlineData(1, 0, 0, 1)]
    [InlineData(1, 1, 0.5f, 0)]   // nothing changes, so there is no callback
    public void A_fade_calls_back_at_its_end(float from, float to, float seconds, int frames)
    {
        int ended = 0;
        // Adding 1 keeps a callback in frame 0 apart from no callback at all, which leaves 0. Half
        // a second is 30 frames, so 30 or 31 is accepted.
        ScreenFade.Fade(Color.Black, from, to, seconds, onComplete: () => ended = (int)Clock.Frame + 1);
        Loop.Advance(60);
        Assert.InRange(ended, Math.Max(0, frames - 1), frames);
    }

    public override void Dispose()
    {
        // The source is static and would otherwise leak into later tests.
        Scenes.Source = _source;
        base.Dispose();
    }
}
