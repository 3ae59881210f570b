using System.Runtime.InteropServices;

namespace Vorna.StandIn;

/// <summary>The strings and records passed to a callback. They are valid until it returns.</summary>
sealed class Loan : IDisposable
{
    private readonly List<nint> _texts = [];
    private readonly List<Record> _records = [];

    public nint Of(string? text)
    {
        _texts.Add(Marshal.StringToCoTaskMemUTF8(text));
        return _texts[^1];
    }

    public nint Of(Record? record)
    {
        if (record == null) return 0;
        _records.Add(record);
        lock (Objects.Gate)
            return Objects.AddressOf(record);
    }

    public void Dispose()
    {
        _texts.ForEach(Marshal.FreeCoTaskMem);
        lock (Objects.Gate)
            _records.ForEach(Objects.Release);
    }
}
