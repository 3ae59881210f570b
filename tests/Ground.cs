namespace Vorna.Tests;

/// <summary>The engine's frame loop and its clocks are one for the process, so tests run one after another.</summary>
[CollectionDefinition("engine", DisableParallelization = true)]
public sealed class EngineCollection;
