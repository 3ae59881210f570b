using Vorna.Protocol;
using VORNA.Network;
using XDR;

namespace Vorna;

/// <summary>
/// The first lobby entry brings all tables at once, and the game would stand still while the code that reads them is compiled.
/// So it has read some before, in the background, while the player signs in.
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
