namespace Vorna;

/// <summary>A part of a stage. All are initialised before the first is linked.</summary>
public interface IInGameComponent
{
    void Init(DInGameController controller);
    void Link(DInGameController controller);
    void Dispose();
}

/// <summary>Something that stands while the stage is paused.</summary>
public interface IInGameTimer
{
    void Pause();
    void Resume();
}
