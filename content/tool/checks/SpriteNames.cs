/*
 * Collects the names of all atlas sprites and toy thumbnails, then searches each line of the
 * tables for words with a sprite prefix. Words that aren't among the names are thrown together,
 * each with its file and line.
 */
using System.Text.RegularExpressions;

namespace Vorna.Content;

/// <summary>Tables name sprites; a name that no atlas has would leave an empty place on the screen.</summary>
static partial class SpriteNames
{
    /// <summary>
    /// The prefix must begin a word and match in case, so "MyIcon_A" is passed over.
    /// </summary>
    [GeneratedRegex(@"\b(Icon|Body|Face|Tip|Banner|Img|Slot|Btn|NormalBlock|SkillBlock)_[A-Za-z0-9_]+")] private static partial Regex Name { get; }

    public static void Check(ContentSource source)
    {
        var known = SpriteList.Read(source).Atlases.SelectMany(atlas => atlas.Sprites).Select(sprite => sprite.Name).Concat(ToyStep.Thumbnails(source)).ToHashSet();
        var mistakes = from file in source.Below("tables")
                       from line in source.Lines(file).Select((text, i) => (Text: text, Number: i + 1))
                       from Match name in Name.Matches(line.Text)
                       where !known.Contains(name.Value)
                       select source.Wrong(file, line.Number, $"no atlas has a sprite '{name.Value}'");
        if (mistakes.ToArray() is { Length: > 0 } all) throw new AggregateException(all);
    }
}
