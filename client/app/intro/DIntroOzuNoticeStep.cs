/*
 * Passes OnEnd to the publisher as the callback, so the step lasts until that is called.
 */
namespace Vorna;

/// <summary>Shows the publisher's notices.</summary>
public sealed class DIntroOzuNoticeStep : DIntroStepBase
{
    public override void Initialize(IntroSceneHandler introSceneHandler)
    {
        base.Initialize(introSceneHandler);
        Publisher.ShowOzuNotice(OnEnd);
    }
}
