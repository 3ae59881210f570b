using Vorna.Engine;

RunOptions options;
try { options = RunOptions.Parse(args); }
catch (ArgumentException error)
{
    Console.Error.WriteLine(error.Message + "\n" + RunOptions.Help);
    return 1;
}
Runner.Run(options, () =>
{
    new GameObject("Main Camera").Add<Camera>().Background = Color.Parse("#BFE6F5");
    for (int i = 0; i < 49; i++)
    {
        var block = new GameObject("Block").Add<SpriteRenderer>();
        block.Sprite = Sprite.Of(Texture.White) with { TexelsPerUnit = 4 };
        block.Color = Color.Lerp(Color.Parse("#F25C54"), Color.Parse("#4EA8DE"), i / 48f);
        block.Transform.Position = new(i % 7 * 1.07f - 3.2f, i / 7 * 1.07f - 4, 0);
    }
});
return 0;
