namespace Vorna;

/// <summary>What a scene that bridges a wait has to load behind itself, and whom to tell then.</summary>
public sealed record EyeCatchSceneData(string nextSceneName, Action? OnComplete);
