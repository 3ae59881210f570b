namespace Vorna.Content;

/// <summary>Turns sound recipes into waves. One change in a recipe or instrument makes all sounds anew, which takes seconds.</summary>
static class SoundStep
{
    const string Folder = "sounds";

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        string[] inputs = [.. source.Below(Folder, ".recipe")];
        var recipes = new Recipes(inputs.Select(source.FullPath));
        return recipes.Scores.Values.Select(score => new AssetPlan(Engine.ContentFolder.BuiltIn, "sound", "Sounds/" + score.Name, inputs, "",
            () => new Wave(score, new Player(recipes, score).Read()).ToBytes()));
    }
}
