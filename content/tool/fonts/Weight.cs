namespace Vorna.Content;

/// <summary>A line such as "weight Bold 700  stem 168  bar 136 …": names and numbers.</summary>
class Weight(string line)
{
    private readonly string[] _words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    public string Name => _words[1];
    public int Class => int.Parse(_words[2]);
    public double this[string name] =>
        Array.IndexOf(_words, name) is > 0 and var at
            ? double.Parse(_words[at + 1])
            : throw new InvalidDataException($"weight {Name}: no {name}");
}
