using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Buttons ignore clicks while any lock is held. Locks are counted, so each <see cref="SetLock"/> needs its own
/// <see cref="ReleaseLock"/>.
/// </summary>
public sealed class DUIEventLockSystem : Component, IVornaComponent, IRestartable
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

    /// <summary>Called on a restart, when the holders of the locks are gone. A pressed button's lock expires by itself.</summary>
    public void OnRestart() => _lockList.RemoveAll(entry => entry != LOCK_TYPE.UI_BUTTON_EVENT);
}
