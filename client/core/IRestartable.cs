namespace Vorna;

/// <summary>
/// A component that keeps something of the player, or a callback of a screen. It drops that when the game starts again, possibly for
/// another account.
/// </summary>
public interface IRestartable
{
    void OnRestart();
}
