namespace Vorna;

/// <summary>The scene that a loading scene has to load, and the callback for when it is ready.</summary>
public sealed record EyeCatchSceneData(string nextSceneName, Action? OnComplete);
