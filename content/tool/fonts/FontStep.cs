namespace Vorna.Content;

/// <summary>Builds the game's typeface from letters.txt, which explains how a letter is written: one font for each weight.</summary>
static class FontStep
{
    private const string Letters = "fonts/letters.txt";

    public static IEnumerable<AssetPlan> Plan(ContentSource source, BuildOptions options)
    {
        string[] lines = source.Lines(Letters);
        foreach (string line in lines.Where(line => line.StartsWith("weight ", StringComparison.Ordinal)))
        {
            var weight = new Weight(line);
            yield return new(Engine.ContentFolder.BuiltIn, "font", $"Fonts/Vorna-{weight.Name}",
                [Letters, .. source.ToolSources("fonts")], "", () =>
            {
                var glyphs = new LetterReader(weight, source.FullPath(Letters)).Read(lines);
                return TrueType.Write(weight, glyphs, new Spacing(weight, glyphs));
            });
        }
    }
}
