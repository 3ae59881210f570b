using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Vorna.Engine;

namespace Vorna;

/// <summary>Reads and writes a home's plan as one line of JSON, the format that the game loads.</summary>
public static class StageFile
{
    public const string Ending = "json";

    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver().WithAddedModifier(WriteAbsentAsNull),
    };

    public static string ToText(DioramaStageData plan) => JsonSerializer.Serialize(plan, Options) + Environment.NewLine;

    /// <summary>What tells whether a home has changed: its text without the start node, which goes with the step that is shown.</summary>
    public static string TextToCompare(DioramaStageData plan)
    {
        plan.startNodeIndex = default;
        return ToText(plan);
    }

    /// <summary>If this fails, an existing file is left intact.</summary>
    public static void Write(string file, DioramaStageData plan) => Storage.Write(file, ToText(plan));

    /// <exception cref="JsonException">The file is not a plan.</exception>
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
