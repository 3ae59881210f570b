using System.ComponentModel;
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A row of a <see cref="DListViewSkeletonGraphic"/>.</summary>
public sealed class DListViewSkeletonGraphicComponent : ListRow<DListViewSkeletonGraphicDescription>
{
    /// <summary>In units of the world.</summary>
    private const float PictureHeight = 0.4f;

    public SkeletonGraphic ThumbNail = null!;
    public Label Text = null!;

    public DListViewSkeletonGraphicDescription? Item { get; private set; }

    public override void SetData(DListViewSkeletonGraphicDescription? item)
    {
        Item?.PropertyChanged -= OnItemChanged;
        Item = item;
        Item?.PropertyChanged += OnItemChanged;
        GameObject.Name = item?.Name ?? "DefaultItem (Clone)";
        Text.Text = item?.Name ?? "";
        ThumbNail.Data = item?.SkeletonDataAsset;
        if (ThumbNail.LocalBounds.Height is > 0 and var height)
            ThumbNail.Transform.LocalScale = new Vector3(new Vector2(PictureHeight / height), 1);
    }

    /// <summary>For an entry that is only a name and a value, as those of a tree are.</summary>
    public void SetData(string name, int value) => SetData(new DListViewSkeletonGraphicDescription { Name = name, Value = value });

    protected override void OnDestroyed() => Item?.PropertyChanged -= OnItemChanged;

    private void OnItemChanged(object? sender, PropertyChangedEventArgs change) => SetData(Item);
}
