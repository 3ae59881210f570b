namespace Vorna.Sdk;

/// <summary>
/// Chooses the thread of a callback. Without one it runs on the library's thread, and its records are valid only during the call.
/// </summary>
public interface IThreadDispatcher
{
    void Dispatch(Action action);
}
