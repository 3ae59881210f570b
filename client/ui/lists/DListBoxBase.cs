using Vorna.Engine;

namespace Vorna;

/// <summary>The non-generic base of lists, as their rows see it.</summary>
public abstract class DListBoxBase : Component
{
}
