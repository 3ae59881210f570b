namespace M;

public enum COROUTINE_STATE { NONE, PROCESSING, DONE, STOP }

/// <summary>A routine of the toolkit. Unlike the engine's it belongs to no object, and can be put together before it starts.</summary>
public interface IMCoroutine
{
    bool IsDone { get; }
    /// <summary>True if the manager steps it; otherwise the routine that waits for it does.</summary>
    bool IsRegisted { get; }
    COROUTINE_STATE state { get; }
    Action<IMCoroutine>? DoneHandler { get; set; }

    IMCoroutine OnComplete(Action<IMCoroutine> handler);
    IMCoroutine Start(bool isRegist = true);
    IMCoroutine ReStart();
    void Stop();
}
