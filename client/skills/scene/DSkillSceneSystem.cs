using Vorna.Engine;

namespace Vorna;

/// <summary>Plays the scene that cuts in when a character casts its skill.</summary>
public sealed class DSkillSceneSystem : Component, IInGameComponent
{
    public void Init(DInGameController controller) { }
    public void Link(DInGameController controller) { }
    public void Dispose() { }

    public bool IsPlaying() => false;
    public IEnumerator<Wait> DoLoadData(string bundleName, string sceneName) { yield break; }
}
