using Vorna.Engine;

namespace Vorna;

/// <summary>One pool for each class of components.</summary>
public sealed class DObjectPoolManager
{
    private readonly Dictionary<Type, IObjectPool> _poolDict = [];

    /// <summary>Does nothing if the class already has a pool.</summary>
    public void Alloc<T>(GameObject prefab, Transform? parent, Action<T>? onBeforeRent = null,
        Action<T>? onBeforeReturn = null, Action<T>? onClear = null) where T : Component
    {
        if (!_poolDict.ContainsKey(typeof(T)))
            _poolDict.Add(typeof(T), new DObjectPool<T>(prefab, parent, onBeforeRent, onBeforeReturn, onClear));
    }

    public void PreloadAsync<T>(int count, int threshold) where T : Component =>
        Routines.Start(_poolDict[typeof(T)].PreloadAsync(count, threshold));

    public T Rent<T>() where T : Component => Pool<T>().Rent();
    public void Return<T>(T instance) where T : Component => Pool<T>().Return(instance);

    public IObjectPool? GetPool(Type type) => _poolDict.GetValueOrDefault(type);

    private DObjectPool<T> Pool<T>() where T : Component => (DObjectPool<T>)_poolDict[typeof(T)];

    // Agreed names that nothing uses at present.
    public IEnumerable<Type> GetPooledTypes() => _poolDict.Keys;
}
