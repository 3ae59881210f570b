using Vorna;
using Vorna.Bench;
using Vorna.Engine;

// Runs the benchmarks and prints a row for each; a word selects the rows that contain it. Run it on an idle machine. "players" and
// "month" run balance simulations instead: see Players and Month. Benchmarks are collected from every class with a field "All". The
// first lobby entry runs first, since it needs a fresh process.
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
    DAssetBundleManager.Instance = new(); // the old manager would think that the previous benchmark's bundles are still open
    double figure = promise.Measure();
    bool kept = figure <= promise.Limit;
    all &= kept;
    Console.WriteLine(
        FormattableString.Invariant(
            $"{promise.What,-56} {figure,9:0.###} {promise.Unit,-2} {promise.Limit,9:0.###} {promise.Unit,-2} {(kept ? "" : "NOT KEPT")}"));
}
return all ? 0 : 1;
