namespace VUdozid;

/// <summary>An operation that developers can call while the game runs.</summary>
public sealed record MCommandItem(string methodName, object instance);
