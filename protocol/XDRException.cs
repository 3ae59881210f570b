namespace XDR;

/// <summary>A message began with another message's id.</summary>
public sealed class XDRException(string message) : Exception(message);
