using System.Globalization;
using System.Text.RegularExpressions;

namespace Vorna.StandIn;

/// <summary>A notice or question that appears only when it is switched on.</summary>
enum Switch { ForceUpdate, Maintenance, Update, SystemNotice, WhiteList, ResetGuest, Migration, Terms }

/// <summary>
/// Simulated failures. Each is the name of a <see cref="Switch"/>, or what an operation does instead of answering:
/// "signIn=error:-62081", "getNotice=delay:8", "refresh=twice", "initialize=silent". A final " x1" limits how often it happens.
/// </summary>
public sealed partial class Troubles
{
    private readonly HashSet<Switch> _switches = [];
    private readonly Dictionary<string, Trouble> _troubles = [];

    /// <exception cref="ArgumentException">The text has neither of these forms.</exception>
    public void Set(string trouble)
    {
        lock (Objects.Gate)
        {
            if (Written().Match(trouble) is { Success: true } match && Exports.AnswersLater(match.Groups["operation"].Value))
            {
                int? Number(string group) => match.Groups[group] is { Success: true } digits
                    ? int.Parse(digits.Value, CultureInfo.InvariantCulture)
                    : null;
                var kind = Enum.Parse<TroubleKind>(match.Groups["kind"].Value, ignoreCase: true);
                _troubles[match.Groups["operation"].Value] = new(kind, Number("number") ?? 0, Number("times") ?? int.MaxValue);
            }
            else if (Enum.TryParse<Switch>(trouble, ignoreCase: true, out var known) && Enum.IsDefined(known))
            {
                _switches.Add(known);
            }
            else
            {
                throw new ArgumentException($"Unknown SDK trouble '{trouble}'. There are {string.Join(", ", Enum.GetNames<Switch>())}"
                    + " and OPERATION=error:CODE, =delay:SECONDS, =twice, =silent.");
            }
        }
    }

    public void Clear()
    {
        lock (Objects.Gate)
        {
            _switches.Clear();
            _troubles.Clear();
        }
    }

    internal bool IsOn(Switch which) => _switches.Contains(which);

    internal Trouble? Take(string operation)
    {
        if (!_troubles.TryGetValue(operation, out var trouble) || trouble.Times < 1) return null;
        return _troubles[operation] = trouble with { Times = trouble.Times - 1 };
    }

    [GeneratedRegex(@"^(?<operation>\w+)=((?<kind>error|delay):(?<number>-?[0-9]{1,6})|(?<kind>twice|silent))( x(?<times>[0-9]{1,6}))?$")]
    private static partial Regex Written();
}

enum TroubleKind { Error, Delay, Twice, Silent }

sealed record Trouble(TroubleKind Kind, int Number, int Times);
