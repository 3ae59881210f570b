namespace Vorna.Sdk;

/// <summary>Chooses the thread of a callback. Without one it runs on the library's thread, with records valid only during it.</summary>
public interface IThreadDispatcher
{
    void Dispatch(Action action);
}
