/*
 * Sets up one pool per actor class for a board and keeps a list of rented actors for each class.
 * The constructor registers the pools, and Alloc gives each pool two callbacks that add actors to
 * its list and remove them. Rent and Return find the pool by their type argument, while the
 * queries read the lists.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The actor pools of a board, and the lists of rented actors.</summary>
public sealed class DActorManager
{
    private readonly Dictionary<Type, List<DActor>> _actorDict = [];
    private readonly DBoardManager _boardManager;
    private readonly DObjectPoolManager _poolManager = new();

    public static DInGameAssetManager AssetManager => DInGameAssetManager.Instance;

    public DActorManager(DBoardManager boardManager)
    {
        _boardManager = boardManager;
        // One field and one normal block per cell are preloaded, so a board of 7 by 7 asks for 49
        // of each.
        int fields = InGameData.TotalRows * InGameData.TotalColumns;
        Alloc<DNormalBlockActor>(AssetManager.NormalBlock, fields);
        Alloc<DNormalFieldActor>(AssetManager.Field, fields);
        Alloc<DDustyBlockActor>(AssetManager.DustyBlock, 1);
        Alloc<DItemBlockActor>(AssetManager.ItemBlock, 0);
        Alloc<DSkillBlockActor>(AssetManager.SkillBlock, 10);
        Alloc<DBubbleBlockActor>(AssetManager.BubbleBlock, 10);
        Alloc<DRainbowBlockActor>(AssetManager.RainbowBlock, 10);
    }

    private void Alloc<T>(GameObject? template, int preload) where T : DActor
    {
        // The list is fetched first because both callbacks hold on to it. A missing template
        // throws and so ends the board's construction.
        var actors = ActorsOf(typeof(T));
        _poolManager.Alloc<T>(template ?? throw new InvalidDataException($"The stage has no template for {typeof(T).Name}."),
            _boardManager.Transform, actors.Add, actor => actors.Remove(actor));
        if (preload > 0) _poolManager.PreloadAsync<T>(preload, preload);
    }

    /// <summary>Null when the class has no pool.</summary>
    public T? Rent<T>() where T : DActor => (_poolManager.GetPool(typeof(T)) as DObjectPool<T>)?.Rent();

    /// <summary>
    /// The pool is looked up by the compile-time type, so T must be the class given to Alloc; with
    /// no pool for T, nothing happens. OnReturn runs before the pool takes the actor back.
    /// </summary>
    public void Return<T>(T actor) where T : DActor
    {
        if (_poolManager.GetPool(typeof(T)) is not DObjectPool<T> pool) return;
        actor.OnReturn();
        pool.Return(actor);
    }

    /// <summary>The rented actors of exactly that class, oldest first.</summary>
    public List<T> GetActors<T>() where T : DActor => [.. ActorsOf(typeof(T)).Cast<T>()];
    public List<T> GetActorsConsiderDependType<T>() where T : DActor => [.. _actorDict.Values.SelectMany(actors => actors).OfType<T>()];
    public T Get<T>(int index) where T : DActor => (T)ActorsOf(typeof(T))[index];

    public int Count<T>(bool considerDependType) where T : DActor
    {
        if (!considerDependType) return ActorsOf(typeof(T)).Count;
        // With 3 normal blocks and 2 fields rented, Count of DActor gives 5 here, but 0 when
        // derived classes are left out.
        int count = 0;
        foreach (var (type, actors) in _actorDict)
            if (type.IsAssignableTo(typeof(T))) count += actors.Count;
        return count;
    }

    private List<DActor> ActorsOf(Type type)
    {
        // The stored list must stay the same instance, since the pool's callbacks write to it.
        if (!_actorDict.TryGetValue(type, out var actors)) _actorDict.Add(type, actors = []);
        return actors;
    }
}
