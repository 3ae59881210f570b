namespace Vorna;

/// <summary>Marks the model of a whole response or push. Consumers dispatch on its exact class.</summary>
public interface IServerMessage;
