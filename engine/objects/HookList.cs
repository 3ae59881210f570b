namespace Vorna.Engine;

/// <summary>
/// The components that take part in one step of the frame, by order number and then by age. Changes made while it runs count from the next
/// run.
/// </summary>
internal sealed class HookList(Hooks hook, Action<Component> call)
{
    private readonly List<Component> _items = [], _added = [];
    private bool _hasLeft;

    public void Add(Component component)
    {
        if ((component.Class.Hooks & hook) == 0 || (component.Listed & hook) != 0) return;
        component.Listed |= hook;
        if ((component.Held & hook) != 0) return;   // left and came back before the next run
        component.Held |= hook;
        _added.Add(component);
    }

    public void Remove(Component component)
    {
        if ((component.Listed & hook) == 0) return;
        component.Listed &= ~hook;
        _hasLeft = true;
    }

    public void Run()
    {
        Merge();
        for (int i = 0; i < _items.Count; i++)
        {
            var component = _items[i];
            if ((component.Listed & hook) == 0 || !component.Started) continue;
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
    /// Takes in who came and lets go of who left. Each run does so first; lists that seldom run need it in between, or they keep what has
    /// gone in memory.
    /// </summary>
    public void Merge()
    {
        if (_hasLeft)
        {
            _hasLeft = false;
            _items.RemoveAll(Gone);
            _added.RemoveAll(Gone);
        }
        if (_added.Count == 0) return;
        _added.Sort(Compare);
        int old = _items.Count - 1, added = _added.Count - 1;
        _items.AddRange(_added);
        for (int i = _items.Count - 1; added >= 0; i--)
            _items[i] = old >= 0 && Compare(_items[old], _added[added]) > 0 ? _items[old--] : _added[added--];
        _added.Clear();
    }

    private bool Gone(Component component)
    {
        if ((component.Listed & hook) != 0) return false;
        component.Held &= ~hook;
        return true;
    }

    private static int Compare(Component a, Component b) =>
        a.Class.Order != b.Class.Order ? a.Class.Order.CompareTo(b.Class.Order) : a.Number.CompareTo(b.Number);
}
