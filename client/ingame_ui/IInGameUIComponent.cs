namespace Vorna;

/// <summary>A part of what stands around the board; <see cref="DInGameUIManager"/> sets it up.</summary>
public interface IInGameUIComponent : IInGameComponent
{
    void IInGameComponent.Link(DInGameController controller) { }
    void IInGameComponent.Dispose() { }
}
