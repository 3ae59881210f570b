using Vorna.Engine;
using Vorna.Protocol;

namespace Vorna;

/// <summary>The events that are on during this stage.</summary>
public sealed class DInGameEventManager : Component, IInGameComponent
{
    public void Init(DInGameController controller) { }
    public void Link(DInGameController controller) { }
    public void Dispose() { }

    /// <summary>Tells the event that its condition was met once; true when it pays out.</summary>
    public bool Push<T>(VORNA_ENUM_Mission mission) where T : DInGameEvent => false;
    public void Invoke<T>(DBlockActor block) where T : DInGameEvent { }
}
