namespace Vorna;

public abstract class DStateBase
{
    /// <summary>The state's number in its owner's enumeration.</summary>
    public virtual int GetState() => 0;
    public virtual void OnEnter() { }
    public virtual void OnUpdate() { }
    public virtual void OnExit() { }
}
