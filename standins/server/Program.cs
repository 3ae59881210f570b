/*
 * Runs LocalServer as a console program until it is interrupted. The arguments are folded from
 * left to right into one immutable ServerOptions, a data folder and a list of faults, and the
 * server starts only once they have all parsed. The main thread then waits on an event that the
 * cancel handler sets, and leaving the try block disposes the server. The exit code is 0 after a
 * normal stop or --help, and 1 for a bad argument or an IOException such as a taken port.
 */
using System.Globalization;
using Vorna.Server;

const string Help = """
      --port N           listen there (8187)
      --data DIR         where the players are kept (data/server)
      --content DIR      built bundles to give out (.content/server)
      --seed N           start of all random draws
      --clock TIME       start the clock at this local time, such as 2027-01-04T12:00
      --skip-tutorial    new players begin in the lobby, and no guides come
      --developers       serve the commands that change an account at will
      --fault NAME=KIND  make trouble for a request, such as VORNA_REQ_ClearStage=lost; see docs/server.md
    """;

var options = new ServerOptions { Port = 8187, SkipsTutorial = false, Content = Path.Combine(".content", "server") };
options = options with
{
    StoreKey = Environment.GetEnvironmentVariable("VORNA_storeKey"),
    DeveloperToken = Environment.GetEnvironmentVariable("VORNA_editorToken"),
};
string data = Path.Combine("data", "server");
var faults = new List<string>();
try
{
    for (int i = 0; i < args.Length; i++)
    {
        // Advances the loop's own i, so that the value isn't read as the next option. If that runs
        // past the end, the option was the last argument, hence args[^1].
        string Next() => ++i < args.Length ? args[i] : throw new ArgumentException($"{args[^1]} needs a value.");
        // NumberStyles.None takes bare digits, so "-1" is refused. By then i stands on the value:
        // for "--port x", args[i - 1] is "--port".
        int Number() => int.TryParse(Next(), NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new ArgumentException($"{args[i - 1]} needs a number.");
        DateTimeOffset Time() => DateTimeOffset.TryParse(Next(), CultureInfo.InvariantCulture, out var time)
            ? time
            : throw new ArgumentException("--clock needs a value like 2027-01-04T12:00.");
        switch (args[i])
        {
            case "--port": options = options with { Port = Number() }; break;
            case "--data": data = Next(); break;
            case "--content": options = options with { Content = Next() }; break;
            case "--seed": options = options with { Seed = Number() }; break;
            case "--clock": options = options with { Time = new MovedClock(Time()) }; break;
            case "--skip-tutorial": options = options with { SkipsTutorial = true }; break;
            case "--developers": options = options with { ServesDevelopers = true }; break;
            case "--fault": faults.Add(Next()); break;
            case "--help": Console.WriteLine(Help); return 0;
            default: throw new ArgumentException($"{args[i]} is not an option.");
        }
    }
    using var server = LocalServer.Start(data, options with { Faults = faults });
    Console.WriteLine($"Game server:    {server.GameAddress}\nContent server: {server.ContentAddress}");
    using var end = new ManualResetEventSlim();
    Console.CancelKeyPress += (_, press) =>
    {
        // Otherwise the process would end at once, without the server's Dispose, which closes the
        // database.
        press.Cancel = true;
        end.Set();
    };
    end.Wait();
    return 0;
}
catch (ArgumentException error)
{
    Console.Error.WriteLine(error.Message + "\n" + Help);
    return 1;
}
catch (IOException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
