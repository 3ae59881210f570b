using Vorna.Engine;
using XDR;

namespace Vorna;

/// <summary>Blocks input while the game waits for the server, and shows an indicator if that takes long.</summary>
public sealed class DLoadingIndicator : DSingleton<DLoadingIndicator>
{
    private DLoadingIndicatorView _view = null!;

    protected override void OnCreated()
    {
        GameObject.Persist();
        _view = Resources.Load<GameObject>("Prefabs/LoadingView")!.Instantiate(Transform).GetBelow<DLoadingIndicatorView>(inactive: true)!;
    }

    protected override void OnStarted()
    {
        NetworkClient.RequestAction += Request;
        NetworkClient.ResponsetAction += Response;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (NetworkClient is not { } client) return;
        client.RequestAction -= Request;
        client.ResponsetAction -= Response;
    }

    private void Request(IMessage message) => _view.CheckIndicator(0, null);

    // The first response hides it, even if other requests are pending.
    private void Response(IMessage message) => _view.EndIndicator();

    /// <summary>Shows it for about a second, then calls back.</summary>
    /// <param name="endTime">Above 0.</param>
    /// <param name="complete">Called when it closes.</param>
    public void OpenIndicator(float endTime, Action? complete) => _view.CheckIndicator(endTime, complete);
}
