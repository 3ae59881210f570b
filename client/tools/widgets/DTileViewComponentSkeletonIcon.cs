/*
 * Fills one tile from its entry: a picture if the entry has a skeleton, and the level, tag and
 * name where the tile has labels for them. SetData stores Item first, since LinkedObject is read
 * through it, and leaves the picture's size and place to ShowPicture.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A tile of a <see cref="DTileViewSkeletonIcon"/>.</summary>
public sealed class DTileViewComponentSkeletonIcon : ListRow<DTileViewItemSkeletonIcon>
{
    private const float PictureSize = 60, LeastScale = 0.1f;
    private const float NameHeightBelowPicture = 41.5f, NameHeightAlone = 80;

    public SkeletonGraphic ThumbNail = null!;
    public Label? LevelText, TagText, ResName;

    public DTileViewSkeletonIcon Tiles => (DTileViewSkeletonIcon)Owner;
    public DTileViewItemSkeletonIcon? Item { get; private set; }
    public DDioramaEnvObject? LinkedObject => Item?.LinkedObject;

    public override void SetData(DTileViewItemSkeletonIcon? item)
    {
        GameObject.SetActive(item != null);
        Item = item;
        if (item == null) return;
        GameObject.Name = LinkedObject?.Data.ResourceID ?? item.Name;   // scripts press it by this name
        bool hasPicture = item.skeletonDataAsset != null;
        ThumbNail.GameObject.SetActive(hasPicture);
        if (hasPicture) ShowPicture(item.skeletonDataAsset!);
        // Written even when empty, so that a tile filled again does not keep the level of its
        // former object.
        LevelText?.Text = LinkedObject == null ? "" : $"Level.{LinkedObject.Level}";
        TagText?.Text = LinkedObject?.Tag ?? "";
        if (ResName == null) return;
        ((RectTransform)ResName.Transform).Height = hasPicture ? NameHeightBelowPicture : NameHeightAlone;
        ResName.Text = item.Name.Replace("_", "_\u200B").Replace("-", "-\u200B");   // lets long names wrap between their words
    }

    private void ShowPicture(SkeletonData skeleton)
    {
        ThumbNail.Data = skeleton;
        var bounds = ThumbNail.LocalBounds;
        // Fits the longer side into PictureSize without enlarging. With a Unit of 1, a skeleton of
        // 240 by 120 gets 60 / 240 = 0.25, while one of 30 by 20 stays at 1. One 1200 wide is held
        // at 0.1 and so still measures 120.
        float scale = Math.Clamp(PictureSize * skeleton.Unit / Math.Max(bounds.Width, bounds.Height), LeastScale, 1);
        ThumbNail.Transform.LocalScale = new Vector3(scale, scale, 1);
        // Shifts the picture so that its middle, not the skeleton's origin, lies at the parent's
        // origin. With a Unit of 1, a centre at y = 100 and a scale of 0.25 give y = -25.
        ThumbNail.Transform.LocalPosition = new Vector3(-bounds.Center / skeleton.Unit * scale, 0);
    }

    // Agreed names that nothing uses at present.
    public void Duplicate() => Tiles.Add(Item!);
    public void Remove() => Tiles.RemoveAt(Position);
}
