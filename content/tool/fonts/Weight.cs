namespace Vorna.Content;

/// <summary>A line such as "weight Bold 700  stem 168  bar 136 …": names and numbers.</summary>
class Weight(string line)
{
    readonly string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    public string Name => words[1];
    public int Class => int.Parse(words[2]);
    public double this[string name] => double.Parse(words[Array.IndexOf(words, name) is > 0 and var i ? i + 1 : throw new InvalidDataException($"weight {Name}: no {name}")]);
}
