using XDR;

namespace Vorna.Protocol;

/// <summary>The name, id and factory of one message class.</summary>
public readonly partial record struct MessageClass(string Name, int Id, Func<IMessage> Create);
