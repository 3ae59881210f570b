using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Vorna.Engine;

namespace Vorna;

/// <summary>The plan of a home in a file: one line of JSON, which the game reads as it is.</summary>
public static class StageFile
{
    public const string Ending = "json";

    private static readonly JsonSerializerOptions Form = new()
    {
        IncludeFields = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver().WithAddedModifier(WriteAbsentAsNull),
    };

    public static string ToText(DioramaStageData plan) => JsonSerializer.Serialize(plan, Form) + Environment.NewLine;

    /// <summary>An earlier file stays whole when this fails.</summary>
    public static void Write(string file, DioramaStageData plan) => Storage.Write(file, ToText(plan));

    /// <exception cref="JsonException">It holds something else.</exception>
    public static DioramaStageData Read(string file)
    {
        var plan = JSON.FromJson<DioramaStageData>(File.ReadAllText(file));
        return DDioramaStage.HasSensibleGrid(plan) ? plan : throw new JsonException("It has no grid of a sensible size.");
    }

    private static void WriteAbsentAsNull(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
        {
            if (member.Name is not (nameof(DioramaEnvCellObjectData.childObjDatas) or nameof(DioramaEnvObjectData.attachedBoneName)))
                continue;
            var get = member.Get!;
            member.Get = owner => get(owner) is "" or ICollection { Count: 0 } ? null : get(owner);
        }
    }
}
