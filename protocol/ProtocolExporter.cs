/*
 * Sorts the message classes by the prefix of their names into tables for requests, responses and
 * pushes, where a message's id leads to its factory. The tables are built once, and the getters
 * hand out the same dictionaries on each call.
 */
using XDR;

namespace Vorna.Protocol;

/// <summary>Tables from message id to a factory for that message class.</summary>
public static class ProtocolExporter
{
    private static readonly Dictionary<int, Func<IMessage>> Requests = Table("VORNA_REQ_");
    private static readonly Dictionary<int, Func<IMessage>> Responses = Table("VORNA_RES_");
    private static readonly Dictionary<int, Func<IMessage>> Pushes = Table("VORNA_PUSH_");

    /// <summary>The requests that a server accepts.</summary>
    public static IReadOnlyDictionary<int, Func<IMessage>> GetReqProtocolTypes() => Requests;

    public static IReadOnlyDictionary<int, Func<IMessage>> GetResProtocolTypes() => Responses;

    public static IReadOnlyDictionary<int, Func<IMessage>> GetPushProtocolTypes() => Pushes;

    /// <summary>
    /// A name with another prefix, such as VORNA_ST_, lands in no table. Two classes with the same
    /// id under one prefix make ToDictionary throw, which fails the initialisation of the whole
    /// class.
    /// </summary>
    private static Dictionary<int, Func<IMessage>> Table(string prefix) =>
        MessageClass.All.Where(c => c.Name.StartsWith(prefix, StringComparison.Ordinal)).ToDictionary(c => c.Id, c => c.Create);
}
