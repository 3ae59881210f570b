/*
 * Draws a rainbow block and, where one is wired, a shadow whose sprite name is the block's
 * resource id with a suffix.
 */
using Vorna.Engine;

namespace Vorna;

public sealed class DRainbowBlockModel : DBlockSpriteModel
{
    [Wired] private SpriteRenderer? _shadowSprite;

    public override void SetSprite()
    {
        DSpriteUtil.SetSprite(_sprite, EDAssetBundle.Sprite_InGame_Block_Rainbow, _property.ResourceId);
        if (_shadowSprite != null)
            DSpriteUtil.SetSprite(_shadowSprite, EDAssetBundle.Sprite_InGame_Block_Rainbow, _property.ResourceId + "_Shadow");
    }

    public override void SetSortingOrder(int order)
    {
        base.SetSortingOrder(order);
        // One below the block, so that it lies behind: order 10 gives 9.
        if (_shadowSprite != null) _shadowSprite.Order = order - 1;
    }
}
