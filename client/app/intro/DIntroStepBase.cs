using Vorna.Engine;

namespace Vorna;

/// <summary>
/// One step of the start-up sequence. It lasts until <see cref="OnEnd"/> is called, usually by the service that it waits for.
/// </summary>
public abstract class DIntroStepBase
{
    protected IntroSceneHandler _introSceneHandler = null!;
    private bool _isPlay;

    public virtual void Initialize(IntroSceneHandler introSceneHandler)
    {
        _introSceneHandler = introSceneHandler;
        _isPlay = true;
    }

    public IEnumerator<Wait> CheckPlay()
    {
        while (_isPlay) yield return Wait.For(UpdatePlay());
    }

    protected virtual IEnumerator<Wait> UpdatePlay() { yield return Wait.Frame; }

    public virtual void OnComplete() { }

    public void OnEnd() => _isPlay = false;

    // Agreed names that nothing uses at present.
    protected static DUserData UserData => User;
    protected static DStringDescriptorManager StringDescriptorManager => StringDescriptor;
}
