namespace Vorna.Engine;

/// <summary>Forwards its object's pointer events to delegates, so that no component class is needed.</summary>
public sealed class PointerListener
    : Component, IPointerDown, IPointerUp, IPointerClick, IBeginDrag, IDrag, IEndDrag, IPointerEnter, IPointerExit, IWheel
{
    private readonly List<(PointerKind Kind, Action<PointerEvent> Call)> _calls = [];

    public void Add(PointerKind kind, Action<PointerEvent> call) => _calls.Add((kind, call));
    public void Remove(PointerKind kind, Action<PointerEvent> call) => _calls.Remove((kind, call));

    internal bool Hears(PointerKind kind)
    {
        foreach (var entry in _calls)
            if (entry.Kind == kind) return true;
        return false;
    }

    private void Tell(PointerKind kind, PointerEvent e)
    {
        for (int i = 0; i < _calls.Count; i++)
        {
            if (_calls[i].Kind != kind) continue;
            try { _calls[i].Call(e); }
            catch (Exception error) { Log.Exception(error); }
        }
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => Tell(PointerKind.Down, e);
    void IPointerUp.OnPointerUp(PointerEvent e) => Tell(PointerKind.Up, e);
    void IPointerClick.OnPointerClick(PointerEvent e) => Tell(PointerKind.Click, e);
    void IBeginDrag.OnBeginDrag(PointerEvent e) => Tell(PointerKind.BeginDrag, e);
    void IDrag.OnDrag(PointerEvent e) => Tell(PointerKind.Drag, e);
    void IEndDrag.OnEndDrag(PointerEvent e) => Tell(PointerKind.EndDrag, e);
    void IPointerEnter.OnPointerEnter(PointerEvent e) => Tell(PointerKind.Enter, e);
    void IPointerExit.OnPointerExit(PointerEvent e) => Tell(PointerKind.Exit, e);
    void IWheel.OnWheel(PointerEvent e) => Tell(PointerKind.Wheel, e);
}
