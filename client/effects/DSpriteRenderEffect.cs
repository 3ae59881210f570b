/*
 * Lets sorting layer changes reach an effect's sprite once Initialize has found its renderer.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A sprite of an effect.</summary>
public sealed class DSpriteRenderEffect : DEffectBase
{
    private SpriteRenderer? _sprite;

    public override void Initialize()
    {
        base.Initialize();
        // With the sprite found, a repeat call keeps the first recorded scale.
        if (_sprite != null) return;
        _sprite = Get<SpriteRenderer>();
        _orgScale = Transform.LocalScale;
    }

    public override void SetSortingLayer(string name)
    {
        if (_sprite != null) _sprite.SortingLayer = name;
    }
}
