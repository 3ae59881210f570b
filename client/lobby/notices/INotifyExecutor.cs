using Vorna.Engine;

namespace Vorna;

public interface INotifyExecutor
{
    /// <summary>Shows what there is to show, and ends when the player has seen it.</summary>
    IEnumerator<Wait> Execute();
}
