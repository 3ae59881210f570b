using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>A scroll view that only reports drags; its owner moves the content.</summary>
public sealed class ScrollRectCustomMove : ScrollView
{
    private readonly Subject<PointerEvent> _onBeginDrag = new(), _onDrag = new(), _onEndDrag = new();

    public Observable<PointerEvent> OnBeginDragAsObservable() => _onBeginDrag;
    public Observable<PointerEvent> OnEndDragAsObservable() => _onEndDrag;

    public override void OnBeginDrag(PointerEvent e) => _onBeginDrag.OnNext(e);
    public override void OnDrag(PointerEvent e) => _onDrag.OnNext(e);
    public override void OnEndDrag(PointerEvent e) => _onEndDrag.OnNext(e);

    // The wheel would leave the content between two pages.
    public override void OnWheel(PointerEvent e) { }

    // Agreed names that nothing uses at present.
    public Observable<PointerEvent> OnDragAsObservable() => _onDrag;
}
