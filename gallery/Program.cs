/*
 * Starts the gallery: it reads the options, settles on a page name, checks it, and then runs the
 * engine, which loads a scene if the options name one and opens the page otherwise.
 */
using Vorna;
using Vorna.Engine;
using Vorna.Gallery;

OwnOption board = new("--board", "the page of this board", NamesFile: true);
if (RunOptions.Read(args, board) is not { } options) return Environment.ExitCode;
BoardPage.Picture = options[board];
// A board file wins over a page name, and with neither the menu opens.
string name = BoardPage.Picture != null ? "board" : options.Rest.FirstOrDefault() ?? "menu";
if (Pages.Find(name) == null)
{
    Console.Error.WriteLine($"There is no page '{name}'. The pages: {string.Join(", ", Pages.All.Select(page => page.Name))}");
    return 1;
}
DAssetBundleManager.UsesBuildOutput = true;
SdkLibraries.Choose();
// The first of the remaining arguments was the page's name, so the words begin after it.
GamePopupPage.Words = options.Rest.Skip(1);

// Pages change the language and other options. These must reach neither the player's folder nor the next run.
var scratch = Directory.CreateTempSubdirectory("vorna-gallery");
options.Data ??= scratch.FullName;
Runner.Run(options, () =>
{
    if (options.Scene != null) Scenes.Load(options.Scene);
    else Pages.Open(name);
});
scratch.Delete(recursive: true);
return 0;
