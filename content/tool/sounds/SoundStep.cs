namespace Vorna.Content;

/// <summary>Turns sound recipes into waves. A sound is rebuilt only when its own lines or its instruments change.</summary>
static class SoundStep
{
    private const string Folder = "sounds";

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        string[] makers = [.. source.ToolSources("sounds")];
        var recipes = new Recipes(source.Below(Folder, ".recipe").Select(source.FullPath));
        return recipes.Scores.Values.Select(score =>
            new AssetPlan(Engine.ContentFolder.Sounds, "sound", score.Name, makers, recipes.TextOf(score),
                () => new Wave(score, new Player(recipes, score).Read()).ToBytes())).Append(CueTable.Plan(source, recipes));
    }
}
