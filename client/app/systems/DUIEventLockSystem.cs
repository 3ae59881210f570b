using Vorna.Engine;

namespace Vorna;

/// <summary>Buttons ignore clicks while anybody holds a lock. Locks are counted: whoever takes one gives that one back.</summary>
public sealed class DUIEventLockSystem : Component, IVornaComponent
{
    public enum LOCK_TYPE
    {
        NONE,
        UI_BUTTON_EVENT,
        NETWORK_RESPONSE,
        WILD_CARD,
        COUNT,
    }

    readonly List<LOCK_TYPE> _lockList = [];

    public void Init()
    {
    }

    public bool IsLock => _lockList.Count > 0;

    public bool IsLockFrom(LOCK_TYPE lockType) => _lockList.Contains(lockType);

    public void SetLock(LOCK_TYPE lockType) => _lockList.Add(lockType);

    public void ReleaseLock(LOCK_TYPE lockType) => _lockList.Remove(lockType);

    /// <summary>At a restart of the game: those who would release these locks are gone. A pressed button's lock ends by itself.</summary>
    public void DropAbandoned() => _lockList.RemoveAll(entry => entry != LOCK_TYPE.UI_BUTTON_EVENT);
}
