namespace Vorna;

/// <summary>The game's tables.</summary>
public sealed class DGameData
{
    public void UpdateData(IServerMessage message)
    {
    }

    public void Link()
    {
    }
}
