/*
 * Hands out cameras from a queue and creates one when the queue is empty. Users give a camera back
 * through the controller's own Dispose, which frees its texture and then calls Return. The
 * container list keeps every camera created, in use or not, so that all of them can be reached for
 * clean-up.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A pool of cameras that take pictures of single objects. Each has its own position far outside the visible world.</summary>
public sealed class DSnapShotManager : Component, IVornaComponent
{
    public const float OffsetX = 10, OffsetY = 10;
    public const int LimitXCount = 10;

    private readonly List<SnapShotController> _snapShotContainer = [];
    private readonly Queue<SnapShotController> _candidates = [];

    public static Vector2 InitPlace => new(2000, 2000);
    /// <summary>The number of cameras created so far.</summary>
    public int IssuedIndex { get; private set; }

    public void Init() { }

    public SnapShotController GetController()
    {
        var controller = _candidates.Count > 0 ? _candidates.Dequeue() : CreateSnapshotController();
        // Places cameras in rows of ten. Index 12 gives column 2 and row 1, so (2020, 2010). The
        // index never changes, so a reused camera gets its old place back.
        controller.Transform.LocalPosition =
            new(InitPlace + new Vector2(controller.Index % LimitXCount * OffsetX, controller.Index / LimitXCount * OffsetY), 0);
        controller.GameObject.SetActive(true);
        return controller;
    }

    private SnapShotController CreateSnapshotController()
    {
        var controller = new GameObject("SnapshotCtrl", Transform).Add<SnapShotController>();
        controller.Index = ++IssuedIndex;
        // Half a height of 3 makes the view 6 high, which fits within the row spacing of 10.
        controller.Initialize(true, 3, 0);
        _snapShotContainer.Add(controller);
        return controller;
    }

    public void Return(SnapShotController? ctrl)
    {
        if (ctrl == null) return;
        ctrl.GameObject.SetActive(false);
        // A camera queued twice would be handed to two users at once.
        if (!_candidates.Contains(ctrl)) _candidates.Enqueue(ctrl);
    }

    /// <summary>Returns all cameras to the pool.</summary>
    public void Dispose()
    {
        // Each controller's Dispose calls Return, which fills the queue again, including cameras
        // that were still in use.
        _candidates.Clear();
        foreach (var controller in _snapShotContainer) controller.Dispose();
    }

    protected override void OnDestroyed()
    {
        foreach (var controller in _snapShotContainer) controller.RenderTexture?.Dispose();
    }
}
