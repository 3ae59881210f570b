using XDR;

namespace Vorna.Protocol;

/// <summary>Which message an id stands for: each table goes from the id to the means to make an empty message of its class.</summary>
public static class ProtocolExporter
{
    static readonly Dictionary<int, Func<IMessage>> requests = Table("VORNA_REQ_");
    static readonly Dictionary<int, Func<IMessage>> responses = Table("VORNA_RES_");
    static readonly Dictionary<int, Func<IMessage>> pushes = Table("VORNA_PUSH_");

    /// <summary>What a server can be asked.</summary>
    public static IReadOnlyDictionary<int, Func<IMessage>> GetReqProtocolTypes() => requests;

    public static IReadOnlyDictionary<int, Func<IMessage>> GetResProtocolTypes() => responses;

    public static IReadOnlyDictionary<int, Func<IMessage>> GetPushProtocolTypes() => pushes;

    static Dictionary<int, Func<IMessage>> Table(string prefix) =>
        MessageClass.All.Where(c => c.Name.StartsWith(prefix, StringComparison.Ordinal)).ToDictionary(c => c.Id, c => c.Create);
}
