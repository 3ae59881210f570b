using Vorna.Engine;

namespace Vorna;

/// <summary>A button that is lifted above the tutorial's dim and reports each click that it accepts, until this is disposed.</summary>
public sealed class LiftedButton(Button button, Action onClick) : IDisposable
{
    private readonly LiftedObject _lifted = new(button.GameObject);
    private readonly IDisposable _listening = button.OnClickAccepted(onClick);

    public void Dispose()
    {
        _lifted.Dispose();
        _listening.Dispose();
    }
}
