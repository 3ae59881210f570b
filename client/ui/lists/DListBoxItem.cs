using Vorna.Engine;

namespace Vorna;

/// <summary>
/// What shows one entry of a list while that is in sight. The next moment it may show another one, so whatever must last belongs
/// into the entry's <see cref="DListBoxItemDescription"/>.
/// </summary>
public abstract class DListBoxItem : Component
{
    public DListBoxBase? Holder { get; private set; }

    /// <summary>The number of the entry that it shows.</summary>
    public int Index { get; private set; } = -1;

    protected static DUserData UserData => DDataManager.Instance.UserData;
    protected static DGameData GameData => DDataManager.Instance.GameData;
    protected static DOptionData OptionData => DDataManager.Instance.OptionData;
    protected static DStringDescriptorManager StringDescriptorManager => GameData.StringDescriptorManager;
    protected static DPopupManager PopupManager => DPopupManager.Instance;
    protected static DNetworkHandler NetworkHandler => DNetworkHandler.Instance;

    public void SetHolder(DListBoxBase holder, int index) => (Holder, Index) = (holder, index);

    /// <summary>It shows, and has its data.</summary>
    public virtual void OnActivate() { }

    /// <summary>It is about to go out of sight.</summary>
    public virtual void OnDeactivate() { }
}
