/*
 * Shows in three groups how drawing order works across interface and world. The first mixes cards
 * and sprites by their order numbers, the second puts lifted content below masks and a half-clear
 * group, and the third lifts a button above a dim. The order numbers rise from group to group, up
 * to 8, then 20 and 21, then 100 and 101, so the dim covers the rest.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class DrawingOrderPage : Page
{
    public override string About => "canvases, sprites, masks and groups in one order";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Drawing order");
        ShowMixed(ground);
        ShowMasks(ground);
        ShowDim(ground);
    }

    /// <summary>Interface cards and world sprites in alternating order.</summary>
    private static void ShowMixed(RectTransform ground)
    {
        // Cards get 1, 3, 5, 7 and hearts 2, 4, 6, 8, so each heart lies above its own card and
        // below the next. The cards overlap by 16 units, which makes this visible.
        for (int i = 0; i < 4; i++)
        {
            var card = Kit.Picture(ground, "panels/sheet", Kit.At(24 + 144 * i, 152 + 24 * i, 160, 200));
            Kit.Text(card.Transform, $"{2 * i + 1}", Kit.At(16, 16, 56, 48), 36);
            var canvas = card.GameObject.Add<Canvas>();
            (canvas.HasOwnOrder, canvas.Order) = (true, 2 * i + 1);

            var sprite = new GameObject("In the world").Add<SpriteRenderer>();
            (sprite.Sprite, sprite.Order) = (Kit.Art("icons/heart"), 2 * i + 2);
            // The sprite isn't a child of the card, so the card's local point is turned into a
            // world position.
            sprite.Transform.Position = card.Transform.LocalToWorld(new Vector3(124, -124, 0));
            sprite.Transform.LocalScale = new Vector3(1.5f);
        }
    }

    /// <summary>A mask and a group affect the sprites and canvases below them, whatever their order.</summary>
    private static void ShowMasks(RectTransform ground)
    {
        for (int i = 0; i < 3; i++)
        {
            // From left to right: no mask, rounded corners, and a circle at half strength, as 96
            // is half of the frame's 192.
            var frame = Kit.Picture(ground, "panels/inner", Kit.At(24 + 200 * i, 480, 192, 192)).GameObject;
            if (i == 1) frame.Add<Mask>().Radius = 36;
            if (i == 2)
            {
                frame.Add<Mask>().Radius = 96;
                frame.Add<CanvasGroup>().Alpha = 0.5f;
            }
            // The canvas has its own order but stays a child of the frame, so the frame's mask and
            // group still apply.
            var inner = Kit.Box(frame.Transform, "Lifted", RectTransform.Filling()).Add<Canvas>();
            (inner.HasOwnOrder, inner.Order) = (true, 20);
            // The heart starts 24 units left of the frame and ends 24 below it, so that there is
            // something to cut off.
            Kit.Picture(inner.Transform, "icons/heart", Kit.At(-24, 72, 144, 144));
            var sprite = new GameObject("Sprite", inner.Transform).Add<SpriteRenderer>();
            (sprite.Sprite, sprite.Order) = (Kit.Art("icons/music"), 21);
            sprite.Transform.LocalScale = new Vector3(2 * Sprite.WorldScale);
            sprite.Transform.LocalPosition = new Vector3(60, 50, 0);
        }
    }

    /// <summary>An element is lifted above a full-screen dim and can still be pressed.</summary>
    private static void ShowDim(RectTransform ground)
    {
        var dim = Kit.Box(ground, "Dim", RectTransform.Filling());
        dim.Add<Image>().Color = Color.Parse("#2B1A38B8");
        var over = dim.Add<Canvas>();
        (over.HasOwnOrder, over.Order) = (true, 100);
        dim.Add<HitTester>();
        dim.SetActive(false);

        // Declared before the button is made, because the handler refers to the button itself. It
        // is set by the time of the first press.
        Button? lifted = null;
        lifted = Kit.Button(ground, "main", "Lift me above a dim", Kit.At(80, 760, 480, 112), () =>
        {
            // The first press shows the dim and puts the button at 101, just above the dim's 100.
            // The next hides it and gives the button's own order up again. The canvas and hit
            // tester are added once and then reused.
            dim.SetActive(!dim.ActiveSelf);
            var own = lifted!.GameObject.GetOrAdd<Canvas>();
            lifted.GameObject.GetOrAdd<HitTester>();
            (own.HasOwnOrder, own.Order) = (dim.ActiveSelf, 101);
        });
        // Has no canvas of its own, so the dim covers it.
        Kit.Button(ground, "quiet", "I stay below", Kit.At(80, 888, 480, 112));
    }
}
