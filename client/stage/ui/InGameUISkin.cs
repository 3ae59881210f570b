namespace Vorna;

/// <summary>The skins of a stage's UI.</summary>
public enum InGameUISkin { Normal, Skill, Fever }
