using Vorna.Engine;

namespace Vorna;

/// <summary>What the rows of a list know of it.</summary>
public abstract class DListBoxBase : Component
{
    protected static DStringDescriptorManager StringDescriptor => DDataManager.Instance.GameData.StringDescriptorManager;
}
