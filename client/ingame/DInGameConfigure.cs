namespace Vorna;

/// <summary>What the next stage is to be like, made by whoever starts it.</summary>
public class DInGameConfigure
{
    public void SetInGameController(DInGameController inGameController) { }
    public void StartStage() { }
}
