namespace Vorna;

/// <summary>Which toys the viewers offer.</summary>
public sealed class InhouseToolValidCharacterInfo
{
    /// <summary>True when the list names the toys to offer, false when it names those to hide.</summary>
    public bool ValidFlag;
    public List<string> NameKeys = [];

    public bool Offers(DCharacterDescriptor character) => NameKeys.Contains(character.NameKey) == ValidFlag;
}
