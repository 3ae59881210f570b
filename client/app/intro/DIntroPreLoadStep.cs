/*
 * Prepares the build settings and the intro's resources in UpdatePlay. When IsPreLoadAsync is set,
 * Initialize ends the step first, so UpdatePlay never runs.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Reads the tables that are built in.</summary>
public sealed class DIntroPreLoadStep : DIntroStepBase
{
    public override void Initialize(IntroSceneHandler introSceneHandler)
    {
        base.Initialize(introSceneHandler);
        if (IntroSceneHandler.IsPreLoadAsync) OnEnd();
    }

    protected override IEnumerator<Wait> UpdatePlay()
    {
        DCustomBuildTool.Init();
        yield return Wait.For(ResourceSystem.InitializeIntroScenePreLoad());
        OnEnd();
    }
}
