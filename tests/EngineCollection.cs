using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>The engine's frame loop and clocks are global, so tests run one after another.</summary>
[CollectionDefinition("engine", DisableParallelization = true)]
public sealed class EngineCollection;

/// <summary>Starts the engine's loop for one test and ends it afterwards. The clock moves only with <see cref="Loop.Advance"/>.</summary>
[Collection("engine")]
public abstract class EngineTest : IDisposable
{
    protected readonly List<string> Recorded = [];
    protected readonly string Data = Directory.CreateTempSubdirectory("vorna").FullName;

    protected EngineTest()
    {
        SdkLibraries.Choose();
        Loop.Open();
        Storage.Use(Data);
        Clock.SetUtc(new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero));
        Chance.Seed(1);
        Http.ShortestTimeout = 50;
        Screen.Resize(640, 1136);
        DAssetBundleManager.UsesBuildOutput = true;
    }

    public virtual void Dispose()
    {
        Loop.Close();
        Directory.Delete(Data, recursive: true);
        GC.SuppressFinalize(this);
        LogWatch.Check();   // the last hooks may fail too
    }
}
