namespace Vorna;

/// <summary>The looks that a stage changes between.</summary>
public enum InGameUISkin { Normal, Skill, Fever }
