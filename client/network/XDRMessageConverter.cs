using Vorna;
using XDR;

namespace VORNA.Network;

/// <summary>Converts a received message to the model that the game uses. The build generates the table of converters.</summary>
public static partial class XDRMessageConverter
{
    /// <summary>Returns null for requests and records, which have no model.</summary>
    public static IServerMessage? Convert(IMessage message) => converters.GetValueOrDefault(message.GetID())?.Invoke(message);

    internal static Dictionary<TKey, TModel> ConvertAll<TKey, TRecord, TModel>(Dictionary<TKey, TRecord> records,
        Func<TRecord, TModel> convert)
        where TKey : notnull
    {
        var models = new Dictionary<TKey, TModel>(records.Count);
        foreach (var (key, record) in records)
            models.Add(key, convert(record));
        return models;
    }
}
