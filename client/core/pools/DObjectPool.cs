using Vorna.Engine;

namespace Vorna;

/// <summary>A pool of instances of one template. Idle instances are inactive, and the one idle longest is reused first.</summary>
public class DObjectPool<T>(GameObject prefab, Transform? parent, Action<T>? onBeforeRent = null,
    Action<T>? onBeforeReturn = null, Action<T>? onClear = null) : IObjectPool where T : Component
{
    private readonly Queue<T> _idle = [];

    public int Count => _idle.Count;

    public T Rent()
    {
        T? instance = null;
        // an idle instance may have been destroyed with its parent
        while (instance == null && _idle.TryDequeue(out var known)) instance = known.Alive();
        instance ??= CreateInstance();
        OnBeforeRent(instance);
        return instance;
    }

    public void Return(T instance)
    {
        OnBeforeReturn(instance);
        _idle.Enqueue(instance);
    }

    public void Clear()
    {
        while (_idle.TryDequeue(out var instance)) OnClear(instance);
    }

    /// <summary>Fills the pool to the given size, creating at most <paramref name="threshold"/> instances per frame.</summary>
    public IEnumerator<Wait> PreloadAsync(int count, int threshold)
    {
        for (int left = count - _idle.Count; left > 0;)   // computed once, because instances may be rented while this runs
        {
            for (int i = Math.Min(threshold, left); i > 0; i--, left--)
            {
                var instance = CreateInstance();
                instance.GameObject.SetActive(false);
                _idle.Enqueue(instance);
            }
            if (left > 0) yield return Wait.Frame;
        }
    }

    protected virtual T CreateInstance() =>
        prefab.Instantiate(parent).Get<T>() ?? throw new InvalidDataException($"The template '{prefab.Name}' has no {typeof(T).Name}.");

    protected virtual void OnBeforeRent(T instance)
    {
        instance.GameObject.SetActive(true);
        onBeforeRent?.Invoke(instance);
    }

    protected virtual void OnBeforeReturn(T instance)
    {
        instance.GameObject.SetActive(false);
        onBeforeReturn?.Invoke(instance);
    }

    protected virtual void OnClear(T instance)
    {
        instance.Alive()?.GameObject.Destroy();
        onClear?.Invoke(instance);
    }
}

/// <summary>The non-generic interface of a pool.</summary>
public interface IObjectPool
{
    void Clear();
    IEnumerator<Wait> PreloadAsync(int count, int threshold);
}
