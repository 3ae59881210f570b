namespace Vorna;

/// <summary>A guide that waits for its moment.</summary>
public sealed record RegisterTutorial(EDRegisterTutorial registerType, string tutorial);
