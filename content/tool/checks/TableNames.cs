using System.Text.RegularExpressions;

namespace Vorna.Content;

/// <summary>
/// Checks the sprites, effects, cues and files that tables and cut-ins name. The game would silently leave out a missing one.
/// </summary>
static partial class TableNames
{
    [GeneratedRegex(@"\b(Icon|Body|Face|Tip|Banner|Img|Slot|Btn|NormalBlock|SkillBlock|Effect|Range|Scene|SFX|BGM)_[A-Za-z0-9_]+")]
    private static partial Regex Name { get; }

    public static void Check(ContentSource source, IReadOnlySet<string> known)
    {
        var errors = from file in source.Below("tables").Concat(SkillFiles.CutIns(source))
                     from line in source.Lines(file).Select((text, i) => (Text: text, Number: i + 1))
                     from Match name in Name.Matches(line.Text)
                     where !known.Contains(name.Value)
                     select source.Error(file, line.Number, $"there is no sprite, effect, cue or file '{name.Value}'");
        if (errors.ToArray() is { Length: > 0 } all) throw new AggregateException(all);
    }
}
