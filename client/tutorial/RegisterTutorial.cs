namespace Vorna;

/// <summary>A deferred guide, by the name of its graph.</summary>
public sealed record RegisterTutorial(EDRegisterTutorial registerType, string tutorial);
