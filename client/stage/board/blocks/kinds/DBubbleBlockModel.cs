/*
 * Draws the bubble from a root sprite, an idle effect and one of four item layouts. SetSprite has
 * to come first: it starts the effect and collects the item renderers, which SetColor and
 * SetSortingOrder then go through. Dispose returns the effect.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A bubble that contains one to four items.</summary>
public sealed class DBubbleBlockModel : DBlockAnimatorModel
{
    [Wired] private SpriteRenderer _rootSpriteRenderer = null!;
    [Wired] private GameObject _oneItemView = null!, _twoItemsView = null!, _threeItemsView = null!, _fourItemsView = null!;

    private readonly List<SpriteRenderer> _renderers = [];
    private HeldEffect _effect;

    public override void SetSprite()
    {
        DSpriteUtil.SetSprite(_rootSpriteRenderer, EDAssetBundle.Sprite_InGame_Block_Bubble, "BubbleBlock");
        _effect = new(DEffectSystem.Instance.PlayEffectRenewal(EDAssetBundle.InGameCommonEffect,
            DEffectSymbolsInGameCommon.BubbleBlockIdle, Transform.Position, true, null, 10));
        _effect.Emitter?.Transform.SetParent(Transform);
        ShowItems(_property.Actings!);
    }

    private void ShowItems(List<IActing> actings)
    {
        GameObject[] views = [_oneItemView, _twoItemsView, _threeItemsView, _fourItemsView];
        _renderers.Clear();
        // The number of items picks the view: three items switch on index 2. With none or more
        // than four, all views are off and _renderers stays empty.
        for (int i = 0; i < views.Length; i++)
        {
            views[i].SetActive(i == actings.Count - 1);
            if (i == actings.Count - 1) views[i].GetAllBelow(_renderers, inactive: true);
        }
        // Stops at the shorter list, so spare renderers keep their sprites.
        for (int i = 0; i < _renderers.Count && i < actings.Count; i++)
            DSpriteUtil.SetSprite(_renderers[i], EDAssetBundle.Sprite_InGame_Block_Item, actings[i].ResourceId);
    }

    public override void SetColor(Color color)
    {
        _rootSpriteRenderer.Color = color;
        foreach (var renderer in _renderers) renderer.Color = color;
    }

    public override void SetSortingOrder(int order)
    {
        // Raised by the item count to leave room below the root: order 5 with two items gives 7
        // for the root, 6 and 5 for the items and 17 for the effect.
        order += _renderers.Count;
        _rootSpriteRenderer.Order = order;
        for (int i = 0; i < _renderers.Count; i++) _renderers[i].Order = order - 1 - i;
        _effect.Emitter?.SetSortingOrder(order + 10);
    }

    public override void Dispose() => _effect.Return();
}
