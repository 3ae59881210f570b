using Vorna;
using Vorna.Bench;
using Vorna.Engine;

// Runs the benchmarks and prints a row for each; a word selects the rows that contain it. Run it on an idle machine. "players" and
// "month" run balance simulations instead: see Players and Month. Benchmarks are collected from every class with a field "All". The
// first lobby entry runs first, since it needs a fresh process.
var benchmarks = typeof(Benchmark).Assembly.GetTypes()
    .OrderBy(type => type != typeof(LobbyBenchmarks)).ThenBy(type => type.Name, StringComparer.Ordinal)
    .SelectMany(type => type.GetField("All")?.GetValue(null) as Benchmark[] ?? []);
Storage.Use(Path.Combine(Storage.DataFolder, "Tools", "Bench"));   // made-up players must not change the real one's options
DAssetBundleManager.UsesBuildOutput = true;
if (args is ["players", ..])
    Http.ShortestTimeout = 50;   // these runs are long, and often share the machine
if (args is ["players", "tricks", var count, var level, var kind, .. var toys])
{
    TrickBalance.Run(int.Parse(count), int.Parse(level), kind, Array.ConvertAll(toys, int.Parse));
    return 0;
}
if (args is ["players", "yields", var many, var toyLevel, var trickLevel, var who])
{
    Yields.Run(int.Parse(many), int.Parse(toyLevel), int.Parse(trickLevel), who);
    return 0;
}
if (args is ["players", var newcomers, var stages, .. var kinds])
{
    Players.Run(int.Parse(newcomers), int.Parse(stages), kinds);
    return 0;
}
if (args is ["month", .. var players])
    return Month.Run(players is [var each] ? int.Parse(each) : 9) ? 0 : 1;
string word = args.FirstOrDefault() ?? "";
var selected = benchmarks.Where(benchmark => benchmark.IsSelectedBy(word)).ToList();
if (selected.Count == 0)
{
    string names = string.Join("\n  ", benchmarks.Select(benchmark => benchmark.Name));
    Console.Error.WriteLine($"No row contains '{word}'. The rows:\n  {names}");
    return 1;
}

string collector = System.Runtime.GCSettings.IsServerGC ? "server" : "workstation";
Console.WriteLine($"{Environment.ProcessorCount} cores, {collector} garbage collection");
Console.WriteLine($"{"",-56} {"measured",12} {"limit",12}");
bool areAllKept = true;
foreach (var benchmark in selected)
{
    double measured = benchmark.Measure();
    bool isKept = measured <= benchmark.Limit;
    areAllKept &= isKept;
    Console.WriteLine($"{benchmark.Name,-56} {Column(measured)} {Column(benchmark.Limit)} {(isKept ? "" : "NOT KEPT")}");

    string Column(double value) => FormattableString.Invariant($"{value,9:0.###} {benchmark.Unit,-2}");
}
return areAllKept ? 0 : 1;
