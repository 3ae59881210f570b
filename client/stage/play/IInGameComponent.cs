namespace Vorna;

/// <summary>A component of a stage. All are initialised before any is linked, so Link can rely on the others.</summary>
public interface IInGameComponent
{
    void Init(DInGameController controller);
    void Link(DInGameController controller);
    void Dispose();
}
