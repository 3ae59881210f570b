using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Keeps returned components as inactive children of its own object, for reuse.</summary>
public abstract class DPoolManager<T> : DSingleton<DPoolManager<T>> where T : Component, new()
{
    private readonly List<T> _activeList = [], _inactiveList = [];

    /// <summary>Returns any free item, regardless of its template, or else a new one.</summary>
    public virtual T Rent(GameObject template)
    {
        RemoveDestroyed();
        return Activate(_inactiveList.Count > 0 ? _inactiveList[0] : template.Instantiate().Get<T>()!);
    }

    /// <summary>Returns a free item with that name without moving it, or else a new one at the position.</summary>
    public virtual T Rent(GameObject template, string name, Vector3? position = null)
    {
        RemoveDestroyed();
        foreach (var free in _inactiveList)
            if (free.GameObject.Name == name) return Activate(free);
        var made = template.Instantiate();
        if (position is { } place) (made.Transform.Position, made.Transform.Rotation) = (place, Quaternion.Identity);
        return Activate(made.GetOrAdd<T>());
    }

    public void Return(T? item)
    {
        if (item.Alive() == null) return;
        item!.Transform.SetParent(Transform, keepWorld: true);
        item.GameObject.SetActive(false);
        _activeList.Remove(item);
        if (!_inactiveList.Contains(item)) _inactiveList.Add(item);
    }

    public void Clear()
    {
        Destroy(_activeList);
        Destroy(_inactiveList);
    }

    private T Activate(T item)
    {
        _inactiveList.Remove(item);
        _activeList.Add(item);
        item.GameObject.SetActive(true);
        return item;
    }

    // Items can be destroyed with their parent or their scene.
    private void RemoveDestroyed()
    {
        _activeList.RemoveAll(item => item.IsDestroyed);
        _inactiveList.RemoveAll(item => item.IsDestroyed);
    }

    private static void Destroy(List<T> items)
    {
        foreach (var item in items) item.Alive()?.GameObject.Destroy();
        items.Clear();
    }
}
