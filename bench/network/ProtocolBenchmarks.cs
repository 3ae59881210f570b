/*
 * Times and weighs the writing and reading of a made-up lobby answer. Call makes an instance whose
 * Fill builds the tables and writes them once, so that Write has messages to save and Read has
 * bytes to load. Both then run again and again over the same data. The reading of a single table
 * is weighed separately, against the cost of building the same table by hand.
 */
using System.Collections;
using Vorna.Protocol;
using XDR;
using XDR.Translator;

namespace Vorna.Bench;

/// <summary>
/// The answer to the first lobby entry, which brings every table. Writing must allocate nothing, and reading only the messages
/// themselves.
/// </summary>
sealed class ProtocolBenchmarks
{
    public static readonly Benchmark[] All =
    [
        new("write the answer to a first lobby entry", 1, "ms", () => Benchmark.Milliseconds(Call(p => p.Write()))),
        new("garbage of writing it", 0, "B", () => Benchmark.Garbage(Call(p => p.Write()))),
        new("read it", 5, "ms", () => Benchmark.Milliseconds(Call(p => p.Read()))),
        new("garbage of reading a table, beside its rows", 0, "B", ReadingBesideRows),
    ];

    /// <summary>
    /// Subtracts the garbage of making the reader and a full table from that of loading one, so 0
    /// means that loading allocates nothing beyond its result.
    /// </summary>
    static double ReadingBesideRows()
    {
        static VORNA_PUSH_GameRewardInfo Make()
        {
            var table = new VORNA_PUSH_GameRewardInfo();
            // Sized in advance, so a Load that grows its dictionary step by step shows up as extra
            // garbage.
            table.rewardDict.EnsureCapacity(RowsPerTable);
            for (int i = 0; i < RowsPerTable; i++)
                table.rewardDict.Add(i, new VORNA_ST_GameReward());
            return table;
        }
        var writer = new MessageWriter();
        Make().Save(writer);
        byte[] bytes = writer.ToArray();
        double reading = Benchmark.Garbage(() => new VORNA_PUSH_GameRewardInfo().Load(new MessageReader(bytes)));
        return reading - Benchmark.Garbage(() =>
        {
            GC.KeepAlive(new MessageReader(bytes));
            GC.KeepAlive(Make());
        });
    }

    /// <summary>
    /// Fill runs here, before the measured action exists, so its cost stays out of the figures.
    /// </summary>
    static Action Call(Func<ProtocolBenchmarks, int> call)
    {
        var answer = new ProtocolBenchmarks();
        answer.Fill();
        return () => call(answer);
    }

    const int RowsPerTable = 100;

    readonly List<IMessage> _tables = [];
    readonly MessageWriter _writer = new();
    byte[] _answer = [];

    void Fill()
    {
        foreach (var type in MessageClass.All.Where(c => c.Name.StartsWith("VORNA_PUSH_Game", StringComparison.Ordinal)))
        {
            var table = type.Create();
            // Single demands that each table class has exactly one public field of a generic type,
            // and the cast that it is a dictionary.
            var rows = (IDictionary)table.GetType().GetFields().Single(f => f.FieldType.IsGenericType).GetValue(table)!;
            var row = rows.GetType().GetGenericArguments()[1];
            for (int i = 0; i < RowsPerTable; i++)
            {
                // The untyped Add throws on a key of the wrong type, so tables of strings get
                // string keys and the others integers.
                if (row == typeof(string)) rows.Add($"Setting{i}", "1.5");
                else rows.Add(i, Activator.CreateInstance(row));
            }
            _tables.Add(table);
        }
        Write();
        _answer = _writer.ToArray();
    }

    int Write()
    {
        _writer.Clear();
        foreach (var table in _tables)
            _writer.SaveFrame(table);
        return _writer.Length;
    }

    int Read()
    {
        var pushes = ProtocolExporter.GetPushProtocolTypes();
        var reader = new MessageReader(_answer);
        int count = 0;
        while (reader.Remaining > 0)
        {
            // The integer that opens a frame goes to Enter. The next one is only peeked at: it
            // picks the factory and is still there for Load.
            using var frame = reader.Enter(Serializer.LoadInt(reader));
            pushes[reader.PeekInt()]().Load(reader);
            count++;
        }
        return count;
    }
}
