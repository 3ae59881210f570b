using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Something that stands on the board and comes from a pool.</summary>
public abstract class DActor : Component
{
    private Subject<DActor>? _onReturn;

    protected static DGameData GameData => DDataManager.Instance.GameData;
    protected static DInGameData InGameData => DDataManager.Instance.InGameData;

    /// <summary>Tells when the actor goes back to its pool.</summary>
    public Observable<DActor> OnReturnAsObservable() => _onReturn ??= new();

    public virtual void OnReturn() => _onReturn?.OnNext(this);

    /// <summary>Shows what an acting does to it.</summary>
    public virtual void Acting(DItemActing acting, DBlockItemActingDescriptor data) { }
}
