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
    /// <summary>Templates may set it, but it changes nothing: the picture is always scaled to the row.</summary>
    public bool SetNativeSize = true;

    public DListViewSkeletonGraphicDescription? Item { get; private set; }

    public override Graphic[] GraphicsForeground => [Text];
    public override GameObject[] ObjectsToResize => [ThumbNail.Transform.Parent!.GameObject, Text.GameObject];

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

    public override void MovedToCache() => Item?.PropertyChanged -= OnItemChanged;
    protected override void OnDestroyed() => MovedToCache();

    private void OnItemChanged(object? sender, PropertyChangedEventArgs change) => SetData(Item);

    // Agreed names that nothing uses at present.
    public void SetData(TreeViewItem item) => SetData(new DListViewSkeletonGraphicDescription { Name = item.Name, Value = item.Value });
}
