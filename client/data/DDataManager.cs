namespace Vorna;

/// <summary>Owns what the game knows: the player's state, the tables and the stage being played.</summary>
public sealed class DDataManager : DSingleton<DDataManager>
{
    public DUserData UserData { get; } = new();
    public DGameData GameData { get; } = new();
    public DInGameData InGameData { get; } = new();
}
