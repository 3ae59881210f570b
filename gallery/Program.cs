using Vorna;
using Vorna.Engine;
using Vorna.Gallery;

RunOptions options;
try { options = RunOptions.Parse(args); }
catch (ArgumentException error)
{
    Console.Error.WriteLine(error.Message + "\n" + RunOptions.Help);
    return 1;
}
int board = options.Rest.IndexOf("--board");
if (board >= 0) BoardPage.Picture = options.Rest.ElementAtOrDefault(board + 1);
string name = board >= 0 ? "board" : options.Rest.FirstOrDefault() ?? "menu";
if (Pages.Find(name) == null)
{
    Console.Error.WriteLine($"There is no page '{name}'. The pages: {string.Join(", ", Pages.All.Select(page => page.Name))}");
    return 1;
}
DAssetBundleManager.ReadyFolder = ContentFolder.File("server", "Android", "AssetBundles");
GamePopupPage.Words = options.Rest.Skip(1);
Runner.Run(options, () =>
{
    if (options.Scene != null) Scenes.Load(options.Scene);
    else Pages.Open(name);
});
return 0;
