/*
 * Flattens a cut-in's entries into one list of timelines and runs them side by side. The scene
 * system waits for PreLoadData, calls PlaySkillScene to reset the tacks, then calls
 * UpdateSkillScene on each fixed step until IsPlay turns false. Each timeline passes these calls
 * on to its tacks; neither it nor the pack keeps a clock, so a replay needs only the reset.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A cut-in that is ready to be played, as often as the stage needs it.</summary>
public sealed class DSkillScenePack(List<DSkillSceneInfo> scoreList)
{
    public string Id { get; set; } = "";
    public List<DSkillSceneInfo> ScoreList { get; } = scoreList;

    /// <summary>The timelines of all entries.</summary>
    public List<DSkillTimeLine> TimeLines { get; } = [.. scoreList.SelectMany(entry => entry.TimeLineList)];

    public IEnumerator<Wait> PreLoadData()
    {
        foreach (var line in TimeLines) yield return Wait.For(line.PreLoadData());
    }

    public void PlaySkillScene() => TimeLines.ForEach(line => line.PlaySkillScene());

    public void UpdateSkillScene(float delta)
    {
        foreach (var line in TimeLines) line.UpdateTimeLine(delta);
    }

    public bool IsPlay() => !TimeLines.TrueForAll(static line => line.IsEnd());
}

public sealed record DSkillSceneInfo(string Id, string Title, List<DSkillTimeLine> TimeLineList);

/// <summary>The tacks of one layer.</summary>
public sealed class DSkillTimeLine
{
    public DSkillSceneSystem SkillSceneSystem { get; }

    /// <summary>Unique within the pack.</summary>
    public int TimeLineID { get; }

    public int Layer { get; }
    public string Title { get; }
    public List<DSkillSceneTack> TackList { get; }

    /// <summary>
    /// Stamps each tack with the layer, the timeline's id and its index. The scene system compares
    /// that id to find later tacks of one kind on the same timeline.
    /// </summary>
    public DSkillTimeLine(int timeLineId, int layer, string title, List<DSkillSceneTack> tacks, DSkillSceneSystem sceneSystem)
    {
        (TimeLineID, Layer, Title, TackList, SkillSceneSystem) = (timeLineId, layer, title, tacks, sceneSystem);
        for (int i = 0; i < tacks.Count; i++)
        {
            tacks[i].Layer = layer;
            tacks[i].SetTack(timeLineId, i);
        }
    }

    public IEnumerator<Wait> PreLoadData()
    {
        foreach (var tack in TackList) yield return Wait.For(tack.LoadAsync());
    }

    public void PlaySkillScene() => TackList.ForEach(tack => tack.Reset());

    public void UpdateTimeLine(float delta)
    {
        foreach (var tack in TackList) tack.UpdateTack(delta);
    }

    /// <summary>
    /// An empty list counts as ended, so a timeline without tacks doesn't keep the pack playing.
    /// </summary>
    public bool IsEnd() => TackList.TrueForAll(static tack => tack.IsEnd());
}
