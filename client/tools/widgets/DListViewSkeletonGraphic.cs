using Vorna.Engine;

namespace Vorna;

/// <summary>Rows with small pictures of skeletons, sorted by name.</summary>
public sealed class DListViewSkeletonGraphic : ListView<DListViewSkeletonGraphicDescription>
{
    public static readonly Comparison<DListViewSkeletonGraphicDescription> ItemsComparison =
        (a, b) => string.Compare(a.Name, b.Name, StringComparison.InvariantCulture);

    public DListViewSkeletonGraphic() => Init();

    public void Init() => Order = ItemsComparison;
}
