using Vorna.Engine;

namespace Vorna.Tests;

/// <summary>The engine's frame loop and clocks are global, so tests run one after another.</summary>
[CollectionDefinition("engine", DisableParallelization = true)]
public sealed class EngineCollection;
