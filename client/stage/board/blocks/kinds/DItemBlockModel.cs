/*
 * Draws an item block in layers. SetSprite refreshes the whole picture by calling SetColor for the
 * box and then choosing the icon, so a change of colour alone can go through SetColor and leave
 * the icon as it is.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>An icon between the back and the front of a box in its colour.</summary>
public sealed class DItemBlockModel : DBlockSpriteModel
{
    [Wired] private SpriteRenderer _renderer = null!, _front = null!;

    public override void SetSprite()
    {
        SetColor();
        // The first acting supplies the icon; with a null or empty list the icon renderer is not
        // touched.
        if (_property.Actings is { Count: > 0 } actings)
            DSpriteUtil.SetSprite(_renderer, EDAssetBundle.Sprite_InGame_Block_Item, actings[0].ResourceId);
    }

    public override void SetColor()
    {
        DSpriteUtil.SetSprite(_sprite, EDAssetBundle.Sprite_InGame_Block_Item,
            DBlockUtil.SpriteName(_property.ResourceId, _property.Color, "Back"));
        DSpriteUtil.SetSprite(_front, EDAssetBundle.Sprite_InGame_Block_Item,
            DBlockUtil.SpriteName(_property.ResourceId, _property.Color, "Front"));
    }

    public override void SetSortingOrder(int order)
    {
        base.SetSortingOrder(order);
        // With order 10 the icon gets 11 and the front 12, so the front covers the icon.
        _renderer.Order = order + 1;
        _front.Order = order + 2;
    }
}
