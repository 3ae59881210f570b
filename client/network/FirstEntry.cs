using Vorna.Protocol;
using VORNA.Network;
using XDR;

namespace Vorna;

/// <summary>
/// Warms up the JIT for the table parsing code, in the background while the player signs in. The first lobby response contains all
/// tables, and compiling that code then would stall the game.
/// </summary>
static class FirstEntry
{
    private static readonly Lazy<Task> Practice = new(() => Task.Run(Practise));

    public static void Prepare() => _ = Practice.Value;

    private static void Practise()
    {
        var answer = new MessageWriter();
        new VORNA_RES_Header().Save(answer);
        foreach (var table in StaticTables.Read().Messages)
            answer.SaveFrame(table);
        var unused = new DGameData();
        AnswerReader.Read(answer.ToArray(), isGzip: false).Pushes.ForEach(unused.UpdateData);
    }
}
