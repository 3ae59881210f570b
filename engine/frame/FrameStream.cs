using R3;

namespace Vorna.Engine;

/// <summary>Drives per-frame streams from one phase of the frame, in order of subscription.</summary>
public sealed class FrameStream : FrameProvider
{
    private readonly List<IFrameRunnerWorkItem?> _items = [];
    private long _count;

    public override long GetFrameCount() => _count;

    public override void Register(IFrameRunnerWorkItem callback) => _items.Add(callback);

    internal void Run()
    {
        _count++;
        int count = _items.Count;   // items added during this run start in the next frame
        for (int i = 0; i < count; i++)
        {
            try
            {
                if (!_items[i]!.MoveNext(_count)) _items[i] = null;
            }
            catch (Exception error)
            {
                _items[i] = null;
                Log.Exception(error);
            }
        }
        _items.RemoveAll(item => item == null);
    }

    internal void Clear() => _items.Clear();
}
