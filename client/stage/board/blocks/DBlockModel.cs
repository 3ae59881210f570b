using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>The view of a block. Each kind overrides what it supports.</summary>
public abstract class DBlockModel : Component
{
    protected DBoardManager _boardManager = null!;
    protected DBlockProperty _property = null!;

    public virtual void Initialize(DBoardManager boardManager, DBlockProperty property)
    {
        (_boardManager, _property) = (boardManager, property);
        // the previous block may have been removed during a bounce
        (Transform.LocalPosition, Transform.LocalScale) = (Vector3.Zero, Vector3.One);
    }

    /// <summary>Called for the toy machine, for a view that is a skeleton.</summary>
    public virtual void SetSpineObject() { }
    public virtual void SetSprite() { }
    public virtual void SetStep() { }
    public virtual void SetColor() { }
    public virtual void SetColor(Color color) { }
    public virtual void PlayAnimation(string stateName, Action? finish = null) { }
    public virtual void SetAnimation(string animName, bool loop) { }
    public virtual void AddAnimation(string animName, bool loop) { }
    public virtual void SetEndEvent(Action<TrackEntry> callback) { }
    public virtual void SetCompleteEvent(Action<TrackEntry> callback) { }
    public virtual void Dispose() { }
    public virtual void ReleaseResourceData() { }
    public abstract void SetSortingOrder(int order);
    public abstract int GetSortingOrder();
}
