/*
 * Looks up sprites in the sprite packs and puts them on images and renderers, and sets up
 * character thumbnails for either direction. The thumbnail methods for body and face first restore
 * the image's remembered scale, then let SetThumbnail choose the sprite and mirror the image. For
 * half thumbnails, SetImageAnchorFromSprite afterwards shifts the image by the sprite's pivot.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using R3;
using Utilities.Animation;
using Vorna.Engine;

namespace Vorna;

/// <summary>Assigns sprites to images and renderers. A missing sprite leaves them unchanged.</summary>
public static partial class DSpriteUtil
{
    /// <summary>
    /// The scale each image had when it first got a thumbnail. Keys are held weakly, so the table
    /// keeps no image alive; the value is a boxed Vector3.
    /// </summary>
    private static readonly ConditionalWeakTable<Image, object> ImageOriginalLocalScale = [];

    public static Sprite? GetSprite(EDAssetBundle kind, string name) => DSpritePackManager.Instance.GetSprite(kind, name);

    public static void SetSprite(Image image, EDAssetBundle kind, string name, bool setNativeSize = false)
    {
        if (GetSprite(kind, name) is not { } sprite) return;
        image.Sprite = sprite;
        // Comes after the assignment, since the native size is that of the current sprite.
        if (setNativeSize) image.SetNativeSize();
    }

    public static void SetSprite(SpriteRenderer renderer, EDAssetBundle kind, string name)
    {
        if (GetSprite(kind, name) is { } sprite) renderer.Sprite = sprite;
    }

    public static void SetSprite(SpriteRenderer renderer, EDAssetBundle kind, string name, int sortingOrder)
    {
        SetSprite(renderer, kind, name);
        // The order is set even if the sprite was not found.
        renderer.Order = sortingOrder;
    }

    public static void SetCharacterHalfThumbnail(Image image, int characterId, Enum_Direction direction)
    {
        var character = GameData.CharacterDescriptorManager.Get(characterId);
        SetBodyThumbnail(image, character, direction);
        // Needs the scale that SetBodyThumbnail has just set, because the offset is multiplied by
        // it.
        if (character.Thumbnail is { } thumbnail) SetImageAnchorFromSprite(image, thumbnail, direction);
    }

    public static void SetBodyThumbnail(Image image, DCharacterDescriptor character, Enum_Direction direction)
    {
        RestoreScale(image);
        SetThumbnail(image, character.Thumbnail, character.ThumbnailReverse, direction);
    }

    public static void SetFaceThumbnail(Image image, DCharacterDescriptor character, Enum_Direction direction)
    {
        RestoreScale(image);
        SetThumbnail(image, character.ThumbnailFace, character.ThumbnailFaceReverse, direction);
    }

    /// <summary>
    /// Every call with a direction other than left mirrors the image again, so the two methods above restore its scale first.
    /// </summary>
    public static void SetThumbnail(Image image, Sprite? thumbnail, Sprite? reverseThumbnail, Enum_Direction direction)
    {
        // Unlike in SetSprite, a null thumbnail is assigned too and replaces the sprite shown
        // before.
        image.Sprite = direction == Enum_Direction.Left ? thumbnail : reverseThumbnail;
        if (direction != Enum_Direction.Left) image.Transform.LocalScale *= new Vector3(-1, 1, 1);
    }

    /// <summary>Places the image so that the sprite's pivot lies on its anchor.</summary>
    public static Image SetImageAnchorFromSprite(Image image, Sprite sprite, Enum_Direction direction)
    {
        var (size, pivot) = (sprite.PointSize, sprite.PointSize * sprite.Pivot);
        // Pivot is a fraction of the size. A sprite of 100 by 200 with its pivot at 0.3 and 0
        // gives an offset of 20 and 100; facing right, the pivot is measured from the other side
        // and the offset becomes -20 and 100.
        var offset = size * 0.5f - new Vector2(direction == Enum_Direction.Right ? size.X - pivot.X : pivot.X, pivot.Y);
        // A mirrored image has a negative X scale, which must not turn the offset round a second
        // time.
        if (image.Transform is RectTransform rect) rect.AnchoredPosition = offset * Math.Abs(rect.LocalScale.X);
        image.SetNativeSize();
        return image;
    }

    private static void RestoreScale(Image image)
    {
        // The first call only records the scale, so it must come before anything mirrors the
        // image. Later calls also undo scale changes made elsewhere in between.
        if (ImageOriginalLocalScale.TryGetValue(image, out object? scale)) image.Transform.LocalScale = (Vector3)scale;
        else ImageOriginalLocalScale.Add(image, image.Transform.LocalScale);
    }

    // Agreed names that nothing uses at present.
    public static void SetSprite(SpriteRenderer renderer, EDAssetBundle kind, string name, bool flipX, bool flipY)
    {
        SetSprite(renderer, kind, name);
        (renderer.FlipX, renderer.FlipY) = (flipX, flipY);
    }

    /// <summary>Switches the clip of the image's sprite animation, if it has one.</summary>
    public static void PlaySpriteAnim(Image image, string clipName) => image.Get<SpriteAnimation>()?.ChangePlaying(clipName);
}
