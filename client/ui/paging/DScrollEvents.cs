/*
 * Passes the three drag events to whichever callbacks its owner has set, all through Raise, which
 * drops them while the flag is off.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Forwards the drags on its object to callbacks, while it is enabled.</summary>
public sealed class DScrollEvents : Component, IBeginDrag, IDrag, IEndDrag
{
    [Wired] private bool _isEnable = true;

    public Action<PointerEvent>? onBeginDrag { get; set; }
    public Action<PointerEvent>? onDrag { get; set; }
    public Action<PointerEvent>? onEndDrag { get; set; }

    public void SetEnable(bool isEnable) => _isEnable = isEnable;

    public void OnBeginDrag(PointerEvent e) => Raise(onBeginDrag, e);
    public void OnDrag(PointerEvent e) => Raise(onDrag, e);
    public void OnEndDrag(PointerEvent e) => Raise(onEndDrag, e);

    private void Raise(Action<PointerEvent>? listener, PointerEvent e)
    {
        // The flag is checked for each event, so switching it off during a drag also suppresses
        // that drag's end callback.
        if (_isEnable) listener?.Invoke(e);
    }
}
