using Vorna.Engine;

namespace Vorna;

public interface INotifyExecutor
{
    /// <summary>Shows the step's notices, and ends when the player has seen them.</summary>
    IEnumerator<Wait> Execute();
}
