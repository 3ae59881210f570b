/*
 * Keeps pairs of event kind and delegate, and passes each interface call to Raise, which runs the
 * delegates of that kind in the order they were added. PointerRoute asks HasListener first, so an
 * object with only a Click delegate doesn't stop a Drag from reaching the list above it.
 */
namespace Vorna.Engine;

/// <summary>Forwards its object's pointer events to delegates, so that no component class is needed.</summary>
public sealed class PointerListener
    : Component, IPointerDown, IPointerUp, IPointerClick, IBeginDrag, IDrag, IEndDrag, IPointerEnter, IPointerExit, IWheel
{
    private readonly List<(PointerKind Kind, Action<PointerEvent> Call)> _calls = [];

    public void Add(PointerKind kind, Action<PointerEvent> call) => _calls.Add((kind, call));

    internal bool HasListener(PointerKind kind)
    {
        foreach (var entry in _calls)
            if (entry.Kind == kind) return true;
        return false;
    }

    private void Raise(PointerKind kind, PointerEvent e)
    {
        // The index loop lets a delegate call Add while it runs; a new entry of the same kind is
        // then called in this pass too. A failing delegate is logged and the rest still run.
        for (int i = 0; i < _calls.Count; i++)
        {
            if (_calls[i].Kind != kind) continue;
            try { _calls[i].Call(e); }
            catch (Exception error) { Log.Exception(error); }
        }
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => Raise(PointerKind.Down, e);
    void IPointerUp.OnPointerUp(PointerEvent e) => Raise(PointerKind.Up, e);
    void IPointerClick.OnPointerClick(PointerEvent e) => Raise(PointerKind.Click, e);
    void IBeginDrag.OnBeginDrag(PointerEvent e) => Raise(PointerKind.BeginDrag, e);
    void IDrag.OnDrag(PointerEvent e) => Raise(PointerKind.Drag, e);
    void IEndDrag.OnEndDrag(PointerEvent e) => Raise(PointerKind.EndDrag, e);
    void IPointerEnter.OnPointerEnter(PointerEvent e) => Raise(PointerKind.Enter, e);
    void IPointerExit.OnPointerExit(PointerEvent e) => Raise(PointerKind.Exit, e);
    void IWheel.OnWheel(PointerEvent e) => Raise(PointerKind.Wheel, e);
}
