namespace Vorna.Tests;

/// <summary>The game with a server whose answers the test defines.</summary>
public abstract class ScriptedTest : EngineTest
{
    private protected ScriptedServer Server { get; } = new();

    public override void Dispose()
    {
        base.Dispose();
        Server.Dispose();
    }
}
