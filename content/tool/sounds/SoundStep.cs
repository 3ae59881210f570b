namespace Vorna.Content;

/// <summary>Turns sound recipes into waves. One change in a recipe or instrument makes all sounds anew, which takes seconds.</summary>
static class SoundStep
{
    private const string Folder = "sounds", Cues = Folder + "/cues/cues.txt";

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        string[] inputs = [.. source.Below(Folder, ".recipe")];
        var recipes = new Recipes(inputs.Select(source.FullPath));
        if (source.Has(Cues)) CheckCues(source, recipes);
        return recipes.Scores.Values.Select(score =>
            new AssetPlan(Engine.ContentFolder.BuiltIn, "sound", "Sounds/" + score.Name, [.. inputs, .. source.Makers("sounds")], "",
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
