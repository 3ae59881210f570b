using Vorna;
using XDR;

namespace VORNA.Network;

/// <summary>Turns a received message into the model that the game reads. The table of converters is written by the build.</summary>
public static partial class XDRMessageConverter
{
    /// <summary>The message's new model, or null for a request or record, which have none.</summary>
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
