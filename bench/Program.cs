using Vorna;
using Vorna.Bench;
using Vorna.Engine;

// Measures what the game promises and prints a row for each; a word picks the rows that hold it. Run it when nothing else runs.
// "players" has the tables tried instead: see Players. "month" has thirty days played: see Month.
// The rows are those of every class with a field "All". The first lobby entry is measured in a process that has done nothing yet.
var promises = typeof(Promise).Assembly.GetTypes()
    .OrderBy(type => type != typeof(LobbyPromises)).ThenBy(type => type.Name, StringComparer.Ordinal)
    .SelectMany(type => type.GetField("All")?.GetValue(null) as Promise[] ?? []);
DAssetBundleManager.ReadyFolder = ContentFolder.File("server", "Android", "AssetBundles");
if (args is ["players", "tricks", var count, var level, var kind, .. var toys])
{
    TrickBalance.Run(int.Parse(count), int.Parse(level), kind, Array.ConvertAll(toys, int.Parse));
    return 0;
}
if (args is ["players", var newcomers, var stages, .. var kinds])
{
    Players.Run(int.Parse(newcomers), int.Parse(stages), kinds);
    return 0;
}
if (args is ["month", .. var players])
    return Month.Run(players is [var many] ? int.Parse(many) : 9) ? 0 : 1;
string word = args.FirstOrDefault() ?? "";

Console.WriteLine(
    $"{Environment.ProcessorCount} cores, {(System.Runtime.GCSettings.IsServerGC ? "server" : "workstation")} garbage collection");
Console.WriteLine($"{"",-56} {"measured",12} {"promised",12}");
bool all = true;
foreach (var promise in promises.Where(promise => promise.IsPickedBy(word)))
{
    DAssetBundleManager.Instance = new(); // it would take the bundles for open that went with the promise before
    double figure = promise.Measure();
    bool kept = figure <= promise.Limit;
    all &= kept;
    Console.WriteLine(
        FormattableString.Invariant(
            $"{promise.What,-56} {figure,9:0.###} {promise.Unit,-2} {promise.Limit,9:0.###} {promise.Unit,-2} {(kept ? "" : "NOT KEPT")}"));
}
return all ? 0 : 1;
