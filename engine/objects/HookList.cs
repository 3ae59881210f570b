namespace Vorna.Engine;

/// <summary>The components that have one hook, sorted by frame order and then by age. Changes during a run apply to the next run.</summary>
internal sealed class HookList(Hooks hook, Action<Component> call)
{
    private readonly List<Component> _items = [], _added = [];
    private bool _hasRemovals;

    public void Add(Component component)
    {
        if ((component.Class.Hooks & hook) == 0 || (component.WantedHooks & hook) != 0) return;
        component.WantedHooks |= hook;
        if ((component.ListedHooks & hook) != 0) return;   // removed and added again before the next run
        component.ListedHooks |= hook;
        _added.Add(component);
    }

    public void Remove(Component component)
    {
        if ((component.WantedHooks & hook) == 0) return;
        component.WantedHooks &= ~hook;
        _hasRemovals = true;
    }

    public void Run()
    {
        Merge();
        for (int i = 0; i < _items.Count; i++)
        {
            var component = _items[i];
            if ((component.WantedHooks & hook) == 0 || !component.Started) continue;
            try { call(component); }
            catch (Exception error) { Log.Exception(error); }
        }
    }

    public void Clear()
    {
        _items.Clear();
        _added.Clear();
    }

    /// <summary>
    /// Applies pending additions and removals. Each run does this first; lists that rarely run need extra calls, or they keep destroyed
    /// components in memory.
    /// </summary>
    public void Merge()
    {
        if (_hasRemovals)
        {
            _hasRemovals = false;
            _items.RemoveAll(RemoveIfUnlisted);
            _added.RemoveAll(RemoveIfUnlisted);
        }
        if (_added.Count == 0) return;
        _added.Sort(Compare);
        int old = _items.Count - 1, added = _added.Count - 1;
        _items.AddRange(_added);
        for (int i = _items.Count - 1; added >= 0; i--)
            _items[i] = old >= 0 && Compare(_items[old], _added[added]) > 0 ? _items[old--] : _added[added--];
        _added.Clear();
    }

    private bool RemoveIfUnlisted(Component component)
    {
        if ((component.WantedHooks & hook) != 0) return false;
        component.ListedHooks &= ~hook;
        return true;
    }

    private static int Compare(Component a, Component b) =>
        a.Class.Order != b.Class.Order ? a.Class.Order.CompareTo(b.Class.Order) : a.Number.CompareTo(b.Number);
}
