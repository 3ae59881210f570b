namespace Vorna;

/// <summary>The moment that a lesson waits for.</summary>
public enum EDRegisterTutorial { None, Notice, BoosterItem }
