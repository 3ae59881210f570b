namespace Quartzfen;

/// <summary>Receives one reply of the plugin.</summary>
public sealed class EventHandler
{
    public delegate void OnListener(object response);

    public OnListener? Callback { get; set; }

    public void Invoke(object response) => Callback?.Invoke(response);
}
