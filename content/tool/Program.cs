// Builds the game's content; the build of the client runs it as its last step.
//
//   build SOURCES OUTPUT [--client DLL] [--finished DIR]
//                                                       only what has changed; DLL holds the classes that templates name,
//                                                       DIR the finished assets, if not in the user's own folder
//   draw FILE OUT.png     [SCALE] [COLOUR]              a drawing or page as a picture, to look at; COLOUR is a row of palette.json
//   icon FILE OUT.ico     or OUT.icns                   the same as the icon of a program, for Windows or macOS
//   listen RECIPES NAME OUT.wav                         one sound or piece of music of a folder, to listen to
using System.Diagnostics;
using System.Globalization;
using Vorna.Content;

try
{
    switch (args)
    {
        case ["build", var sources, var output, ..]:
            string? client = After("--client") is { } path ? Path.GetFullPath(path) : null;
            var options = new BuildOptions(1, client, After("--finished") ?? AssetCache.UserFolder);
            var time = Stopwatch.StartNew();
            int made = new Builder(new ContentSource(sources), Path.GetFullPath(output), options).Run();
            if (made > 0) Console.WriteLine($"Content: {made} assets made in {time.Elapsed.TotalSeconds:0.0} s");
            return 0;
        case ["draw", var file, var picture, ..]:
            var drawing = Read(file, args.ElementAtOrDefault(4));
            File.WriteAllBytes(picture, drawing.ToPng(float.Parse(args.ElementAtOrDefault(3) ?? "1", CultureInfo.InvariantCulture)));
            return 0;
        case ["icon", var file, var icon]:
            File.WriteAllBytes(icon, ProgramIcon.Make(Read(file), Path.GetExtension(icon)));
            return 0;
        case ["listen", var folder, var name, var wave]:
            var recipes = new Recipes(Directory.GetFiles(folder, "*.recipe", SearchOption.AllDirectories));
            var score = recipes.Scores.GetValueOrDefault(name) ?? throw new InvalidDataException($"there is no sound '{name}'");
            File.WriteAllBytes(wave, new Wave(score, new Player(recipes, score).Read()).ToBytes());
            return 0;
    }
    Console.WriteLine(
        "build SOURCES OUTPUT [--client DLL] [--finished DIR]\n"
        + "draw FILE OUT.png [SCALE] [COLOUR]\nicon FILE OUT.ico\nlisten RECIPES NAME OUT.wav");
    return 1;
}
catch (Exception e)
{
    foreach (var one in e is AggregateException all ? all.Flatten().InnerExceptions : [e])
        Console.WriteLine(one switch
        {
            ContentException => one.ToString(),
            InvalidDataException => $"content : error CONTENT: {one.Message}",
            _ => $"content : error CONTENT: {one}",
        });
    return 1;
}

static Drawing Read(string file, string? colour = null) => file.EndsWith(Page.Ending) ? Page.Read(file) : Drawing.Read(file, colour);

string? After(string option) => Array.IndexOf(args, option) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;
