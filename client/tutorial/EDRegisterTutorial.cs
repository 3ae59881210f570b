namespace Vorna;

/// <summary>Where a deferred guide is started.</summary>
public enum EDRegisterTutorial { None, Notice, BoosterItem }
