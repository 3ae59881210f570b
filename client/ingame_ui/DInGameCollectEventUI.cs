using Vorna.Engine;

namespace Vorna;

/// <summary>Counts the event items that the stage has brought.</summary>
public sealed class DInGameCollectEventUI : Component
{
    [Wired] internal Image _eventItem = null!;

    public void UpdateItemCount(int count) { }
}
