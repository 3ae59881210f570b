namespace Vorna;

/// <summary>Who casts a skill: a character or a block.</summary>
public interface ICaster
{
    /// <summary>Its field on the board; null for a character.</summary>
    DNormalFieldActor? GetPivot();
    /// <summary>Publishes the statistics entry for a cast skill.</summary>
    void PublishInGameLog(DInGameController inGameController, int skillId);
}
