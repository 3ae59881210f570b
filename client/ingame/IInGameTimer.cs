namespace Vorna;

/// <summary>Something that stands while the stage is paused.</summary>
public interface IInGameTimer
{
    void Pause();
    void Resume();
}
