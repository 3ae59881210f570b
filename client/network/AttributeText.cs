using Vorna;

namespace VORNA.Network;

/// <summary>Reads the JSON texts that some records carry in a string field.</summary>
static class AttributeText
{
    public static T? Read<T>(string text) where T : class => text.Length == 0 ? null : JSON.FromJsonEx<T>(text);
}
