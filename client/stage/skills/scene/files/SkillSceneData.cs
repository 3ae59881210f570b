/*
 * Turns the text of a cut-in into a playable pack in two steps. Parse throws on a missing entry,
 * timeline or tack, so ConvertGameData can walk the lists without null checks. It builds from the
 * inside out: a timeline's tacks, the timeline that numbers them, then the entries and the pack.
 */
using System.Text.Json;

namespace Vorna;

/// <summary>The file of a cut-in: entries of timelines of tacks.</summary>
public sealed class SkillSceneData
{
    public List<SkillSceneInfo> scoreList = [];
    public string CharacterResourceId = "";
    public int CharacterId;

    /// <exception cref="JsonException">The text is not a valid cut-in, or names a kind of tack that doesn't exist.</exception>
    public static SkillSceneData Parse(string text) =>
        JSON.FromJsonObject<SkillSceneData>(text) is { scoreList.Count: > 0 } data && data.scoreList.TrueForAll(IsComplete)
            ? data
            : throw new JsonException("It has no entries, or null where a timeline or a tack should be.");

    /// <summary>
    /// A null anywhere makes the chain null, which the comparison with true turns into false; empty
    /// lists pass.
    /// </summary>
    private static bool IsComplete(SkillSceneInfo? entry) =>
        entry?.TimeLineList?.TrueForAll(line => line?.TackList?.TrueForAll(tack => tack != null) == true) == true;

    public DSkillScenePack ConvertGameData(DSkillSceneSystem sceneSystem, string characterResourceId)
    {
        CharacterResourceId = characterResourceId;
        // Runs on across entries: two entries with two timelines each get 0, 1, 2 and 3.
        // Restarting it would let timelines of different entries share an id.
        int timeLineId = 0;
        var entries = scoreList.ConvertAll(entry => new DSkillSceneInfo(entry.Id, entry.Title, entry.TimeLineList.ConvertAll(Convert)));
        return new(entries) { Id = scoreList[0].Title };

        DSkillTimeLine Convert(SkillTimeLine line)
        {
            var tacks = line.TackList.ConvertAll(tack => tack.ConvertGameData(sceneSystem, characterResourceId));
            return new(timeLineId++, line.Layer, line.Title, tacks, sceneSystem);
        }
    }
}

public sealed class SkillSceneInfo
{
    public string Id = "", Title = "";
    public List<SkillTimeLine> TimeLineList = [];
}

public sealed class SkillTimeLine
{
    /// <summary>The sorting order of its tacks.</summary>
    public int Layer;

    public string Title = "";
    public List<SkillSceneTack> TackList = [];
}
