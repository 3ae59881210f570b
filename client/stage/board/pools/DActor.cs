using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>A pooled object on the board.</summary>
public abstract class DActor : Component
{
    private Subject<DActor>? _onReturn;

    /// <summary>Emits when the actor returns to its pool.</summary>
    public Observable<DActor> OnReturnAsObservable() => _onReturn ??= new();

    public virtual void OnReturn() => _onReturn?.OnNext(this);

    /// <summary>Shows the feedback for an item action.</summary>
    public virtual void Acting(DItemActing acting, DBlockItemActingDescriptor data) { }
}
