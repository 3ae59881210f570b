namespace Vorna;

/// <summary>Marks what stands for a whole answer or push of the game server. Consumers tell them apart by their exact class.</summary>
public interface IServerMessage;
