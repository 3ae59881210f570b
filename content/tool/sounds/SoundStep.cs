namespace Vorna.Content;

/// <summary>Turns sound recipes into waves. A sound is made anew only when its own lines or its instruments change.</summary>
static class SoundStep
{
    private const string Folder = "sounds", Cues = Folder + "/cues/cues.txt";

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        string[] makers = [.. source.Makers("sounds")];
        var recipes = new Recipes(source.Below(Folder, ".recipe").Select(source.FullPath));
        if (source.Has(Cues)) CheckCues(source, recipes);
        return recipes.Scores.Values.Select(score =>
            new AssetPlan(Engine.ContentFolder.Sounds, "sound", score.Name, makers, recipes.TextOf(score),
                () => new Wave(score, new Player(recipes, score).Read()).ToBytes()));
    }

    public static IEnumerable<string> CueNames(ContentSource source) =>
        source.Has(Cues) ? source.Rows(Cues).Select(row => row.Words[0]) : [];

    private static void CheckCues(ContentSource source, Recipes recipes)
    {
        foreach (var (number, words) in source.Rows(Cues))
            foreach (string sound in words[1..])
                if (!recipes.Scores.ContainsKey(sound)) throw source.Wrong(Cues, number, $"there is no sound '{sound}'");
    }
}
