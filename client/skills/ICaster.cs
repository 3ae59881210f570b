namespace Vorna;

/// <summary>Who casts a skill: a character or a block.</summary>
public interface ICaster
{
    /// <summary>Where it stands on the board; a character stands nowhere.</summary>
    DNormalFieldActor? GetPivot();
    /// <summary>Publishes the figure of a skill that was cast.</summary>
    void PublishInGameLog(DInGameController inGameController, int skillId);
}
