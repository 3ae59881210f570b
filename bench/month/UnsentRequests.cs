/*
 * Compares the protocol's request types with the names that were answered and returns those that
 * nobody has accounted for. Month prints Known with its reasons and fails the run if Unexplained
 * returns anything, so a new request must be either played or listed here.
 */
using Vorna.Protocol;

namespace Vorna.Bench;

/// <summary>The requests that a scripted month never sends, and why.</summary>
public static class UnsentRequests
{
    private const string Prefix = "VORNA_REQ_";

    /// <summary>
    /// Names stand without the prefix. Unexplained therefore removes the asked names in full first,
    /// cuts the prefix next and compares with this list last.
    /// </summary>
    public static readonly (string Reason, string[] Names)[] Known =
    [
        ("reports from a running board or device; these stages are not played", ["PlayingStage", "InGameLog", "SystemDumpLog"]),
        ("developers' commands, which a players' server refuses",
        [
            "LevelUp", "LevelDown", "SkillLevelUp", "SkillLevelDown", "AppendExp", "ResetCharacter", "ResetAllCharacters",
            "DeleteCharacter", "AppendItem", "SpendItem", "AppendReward", "AppendDioramaElement", "SpendDioramaElement",
        ]),
    ];

    /// <summary>Those that were not asked and have no known reason.</summary>
    public static List<string> Unexplained(IEnumerable<string> asked) =>
    [
        .. ProtocolExporter.GetReqProtocolTypes().Values.Select(create => create().GetName())
            .Except([nameof(VORNA_REQ_Header), .. asked])
            .Select(name => name[Prefix.Length..])
            .Except(Known.SelectMany(known => known.Names)),
    ];
}
