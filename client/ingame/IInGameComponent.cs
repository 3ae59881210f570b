namespace Vorna;

/// <summary>A part of a stage. All are initialised before the first is linked, so that each can count on the others then.</summary>
public interface IInGameComponent
{
    void Init(DInGameController controller);
    void Link(DInGameController controller);
    void Dispose();
}
