/*
 * Turns command-line arguments into one object that the runner reads to choose between a real-time
 * and a stepped run. `Read` wraps `Parse`: it answers a request for help and turns an
 * `ArgumentException` into console text plus an exit code. `Parse` walks the arguments once from
 * left to right, and its local functions advance the shared index to take an option's value.
 * Folders are created and input files read during that walk, so a bad path is reported before
 * anything starts.
 */
using System.Globalization;

namespace Vorna.Engine;

/// <summary>An option that only one program has.</summary>
/// <param name="NamesFile">Its value is a text file; otherwise it has none.</param>
public readonly record struct OwnOption(string Name, string Meaning, bool NamesFile = false);

/// <summary>The command-line options shared by the game, the gallery, tests and CI.</summary>
public sealed class RunOptions
{
    private const string Help = """
          --scene NAME       start in this scene
          --size WxH         size of the window in pixels
          --data DIR         where stored files go
          --seed N           start of all random draws
          --clock TIME       start the clock at this local time, such as 2027-01-04T12:00
          --frames N         end after so many frames; the clock is stepped, so the same call gives the same picture
          --capture FILE     write the last frame as a PNG
          --every N          with --capture: a numbered picture every N frames as well
          --input FILE       presses, drags, keys and texts by frame
          --window           show a window even with --frames
          --drawing KIND     "opengl" or "software"; left out, OpenGL is used where there is a graphics card
        """;

    /// <summary>
    /// Keyed by option name; the presence of a key is what shows that the option was given. A
    /// repeated option keeps its last value.
    /// </summary>
    private readonly Dictionary<string, string> _own = [];

    public string? Scene, Data, Capture;
    public InputScript? Input;
    /// <summary>
    /// With `Every` at 0 or below, the runner writes no numbered pictures.
    /// </summary>
    public int Width = 640, Height = 1136, Every;
    public bool IsSizeGiven;
    /// <summary>
    /// Null `Frames` is what makes a run real-time; with any number, the runner steps the clock
    /// instead.
    /// </summary>
    public int? Seed, Frames;
    public DateTimeOffset? Clock;
    public bool Window;
    /// <summary>
    /// Null lets the window decide by looking for a GPU.
    /// </summary>
    public bool? UsesOpenGl;
    public string Title = Runner.Name;

    /// <summary>Positional arguments, left for the program to interpret.</summary>
    public List<string> Rest { get; } = [];

    /// <summary>Null when the option wasn't given, otherwise the contents of its file, or nothing for an option without one.</summary>
    public string? this[OwnOption option] => _own.GetValueOrDefault(option.Name);

    /// <summary>
    /// Reads the command line. When an argument is invalid or asks for help, prints that, sets the program's exit code and returns null.
    /// </summary>
    public static RunOptions? Read(string[] args, params OwnOption[] own)
    {
        // The width of 18 lines the meanings up with the column in `Help`: two spaces, 18
        // characters and one space put both at column 21.
        var ownHelp = own.Select(option => $"  {option.Name + (option.NamesFile ? " FILE" : ""),-18} {option.Meaning}");
        string help = string.Join('\n', ["Options:", Help, .. ownHelp]);
        // Searched before parsing, so help wins wherever it stands, even beside an invalid
        // argument, and no folder is created or file read.
        if (args.Contains("--help"))
        {
            StartFailure.Answer(help);
            return null;
        }
        try { return Parse(args, own); }
        catch (ArgumentException error)
        {
            StartFailure.Report($"{error.Message}\n{help}");
            Environment.ExitCode = 1;
            return null;
        }
    }

    /// <exception cref="ArgumentException">An argument is invalid; the message is meant for the console.</exception>
    public static RunOptions Parse(string[] args, params OwnOption[] own)
    {
        var options = new RunOptions();
        for (int i = 0; i < args.Length; i++)
        {
            // Fails only when the option is the last argument, so `args[^1]` is its name. Any
            // following word counts as the value: `--scene --window` sets the scene to "--window".
            string Next() => ++i < args.Length ? args[i] : throw new ArgumentException($"{args[^1]} needs a value.");
            // `Next` has already moved `i` to the value, so `args[i - 1]` is the option. For
            // `--seed x`, `i` goes from 0 to 1 and the message names `--seed`. Negative numbers
            // pass.
            int Number() => int.TryParse(Next(), NumberStyles.Integer, CultureInfo.InvariantCulture, out int n)
                ? n
                : throw new ArgumentException($"{args[i - 1]} needs a whole number.");
            switch (args[i])
            {
                case "--scene": options.Scene = Next(); break;
                case "--data": options.Data = OpenArgument(Next(), Directory.CreateDirectory).FullName; break;
                case "--capture": options.Capture = Next(); break;
                case "--input": options.Input = OpenArgument(Next(), InputScript.Read); break;
                case "--seed": options.Seed = Number(); break;
                case "--frames": options.Frames = Number(); break;
                case "--every": options.Every = Number(); break;
                case "--window": options.Window = true; break;
                case "--drawing":
                    options.UsesOpenGl = Next() switch
                    {
                        "opengl" => true,
                        "software" => false,
                        _ => throw new ArgumentException("--drawing needs \"opengl\" or \"software\"."),
                    };
                    break;
                case "--clock":
                    // A time without an offset is taken as local; a given offset is kept.
                    options.Clock = DateTimeOffset.TryParse(Next(), CultureInfo.InvariantCulture, out var time)
                        ? time
                        : throw new ArgumentException("--clock needs a value like 2027-01-04T12:00.");
                    break;
                case "--size":
                    string[] size = Next().Split('x');
                    // Parses straight into the fields; after a failure they may hold partial
                    // values, but the exception discards the whole object.
                    if (size.Length != 2 || !int.TryParse(size[0], out options.Width)
                        || !int.TryParse(size[1], out options.Height) || options.Width < 1 || options.Height < 1)
                        throw new ArgumentException("--size needs a value like 640x1136.");
                    // Keeps the runner from fitting a real-time window to the screen.
                    options.IsSizeGiven = true;
                    break;
                // `OwnOption` is a struct, so a failed search gives a default with a null `Name`,
                // not null. Shared options are matched first and can't be redefined; this case
                // must precede the one that rejects unknown options.
                case var word when Array.Find(own, option => option.Name == word) is { Name: not null } option:
                    options._own[word] = option.NamesFile ? OpenArgument(Next(), File.ReadAllText) : "";
                    break;
                case var word when word.StartsWith("--", StringComparison.Ordinal):
                    throw new ArgumentException($"There is no option {word}.");
                default: options.Rest.Add(args[i]); break;
            }
        }
        return options;
    }

    /// <summary>
    /// Converts the expected failures of opening a path into the one exception type that `Read`
    /// catches. Other types pass through unchanged.
    /// </summary>
    private static T OpenArgument<T>(string path, Func<string, T> open)
    {
        try { return open(path); }
        catch (Exception error) when (error is IOException or FormatException or UnauthorizedAccessException)
        { throw new ArgumentException(error.Message); }
    }
}
