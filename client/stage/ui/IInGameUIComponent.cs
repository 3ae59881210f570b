namespace Vorna;

/// <summary>A part of the stage's UI, set up by <see cref="DInGameUIManager"/>.</summary>
public interface IInGameUIComponent : IInGameComponent
{
    void IInGameComponent.Link(DInGameController controller) { }
    void IInGameComponent.Dispose() { }
}
