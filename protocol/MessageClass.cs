using XDR;

namespace Vorna.Protocol;

/// <summary>One message class of the protocol: how to name it and how to make an empty one.</summary>
public readonly partial record struct MessageClass(string Name, int Id, Func<IMessage> Create);
