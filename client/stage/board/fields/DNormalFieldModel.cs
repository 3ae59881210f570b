/*
 * Wraps the field's sprite renderer, which OnCreated looks up and which may be missing. Without it
 * the setters do nothing and the sorting order reads as -1.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The view of a field, in a checkerboard pattern.</summary>
public sealed class DNormalFieldModel : Component
{
    private SpriteRenderer? _sprite;

    protected override void OnCreated() => _sprite = Get<SpriteRenderer>();

    public void SetSprite(DNormalFieldProperty property)
    {
        // Row 0, column 1 adds up to 1 and takes 002; row 1, column 1 adds up to 2 and takes 001.
        string name = (property.Row + property.Column) % 2 == 1 ? "Field_Topview_002" : "Field_Topview_001";
        if (DSpriteUtil.GetSprite(EDAssetBundle.Sprite_InGame_UI, name) is { } sprite) SetSprite(sprite);
    }

    public void SetSprite(Sprite sprite)
    {
        if (_sprite != null) _sprite.Sprite = sprite;
    }

    public int GetSortingOrder() => _sprite?.Order ?? -1;

    public void SetSortingOrder(int order)
    {
        if (_sprite != null) _sprite.Order = order;
    }
}
