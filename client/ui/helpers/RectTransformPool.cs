using Vorna.Engine;

namespace Vorna;

/// <summary>A pool of a template's instances under one parent. Idle ones are inactive.</summary>
public sealed class RectTransformPool<T>(Transform parent, string templatePath) where T : Component
{
    private readonly Stack<T> _returned = [];

    public T Rent()
    {
        var item = _returned.TryPop(out var kept) ? kept : Resources.Load<GameObject>(templatePath)!.Instantiate(parent).Get<T>()!;
        item.GameObject.SetActive(true);
        return item;
    }

    public void Return(T item)
    {
        item.GameObject.SetActive(false);
        _returned.Push(item);
    }

    /// <summary>Rents or returns items at the end of the list until it has the given length.</summary>
    public void Resize(List<T> rented, int count)
    {
        while (rented.Count < count) rented.Add(Rent());
        for (; rented.Count > count; rented.RemoveAt(rented.Count - 1)) Return(rented[^1]);
    }
}
