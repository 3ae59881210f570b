namespace Vorna;

/// <summary>An entry of a list, whether it shows or not.</summary>
public abstract class DListBoxItemDescription
{
    protected static DGameData GameData => DDataManager.Instance.GameData;
}
