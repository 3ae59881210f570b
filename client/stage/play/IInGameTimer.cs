namespace Vorna;

/// <summary>A timer that stops while the stage is paused.</summary>
public interface IInGameTimer
{
    void Pause();
    void Resume();
}
