using Vorna.Engine;

namespace Vorna;

/// <summary>A block view that is a single sprite.</summary>
public abstract class DBlockSpriteModel : DBlockModel
{
    [Wired] protected SpriteRenderer _sprite = null!;

    public override void SetSortingOrder(int order) => _sprite.Order = order;
    public override int GetSortingOrder() => _sprite.Order;
    public override void SetColor(Color color) => _sprite.Color = color;
}
