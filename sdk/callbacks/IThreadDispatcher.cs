namespace Vorna.Sdk;

/// <summary>Where a caller wants its answer. Without one it comes on the library's thread, and its records are only lent.</summary>
public interface IThreadDispatcher
{
    void Dispatch(Action action);
}
