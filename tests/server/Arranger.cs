using Vorna.Server;

namespace Vorna.Tests;

/// <summary>A server feature that lets a test change the stored player at the start of their next request.</summary>
internal sealed class Arranger : Feature
{
    public Action<Turn>? Next;

    public override void CatchUp(Turn turn) => Interlocked.Exchange(ref Next, null)?.Invoke(turn);
}
