/*
 * Shows pictures with stretched borders, partial fills, a texture drifting behind masks and a kept
 * aspect ratio. Show builds them once and registers those that move with a Filler component on the
 * ground. From then on Filler.OnFrame drives them from the clock alone, so it needs no state
 * beyond its two lists. Stripes draws the small texture for the masked frames.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class ImagesPage : Page
{
    public override string About => "stretched, filled, masked and moving pictures";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Images");
        Kit.Text(ground, "Borders keep their size", Kit.At(16, 128, 608, 48), 28);
        Kit.Picture(ground, "buttons/main", Kit.At(24, 184, 104, 104));
        Kit.Picture(ground, "buttons/main", Kit.At(144, 184, 280, 104));
        Kit.Picture(ground, "buttons/main", Kit.At(440, 184, 176, 200));
        Kit.Picture(ground, "buttons/main", Kit.At(24, 304, 400, 80));

        Kit.Text(ground, "Filled from the left, the bottom and around", Kit.At(16, 400, 608, 48), 28);
        var filler = ground.GameObject.Add<Filler>();
        // Each pair is the fill mode and whether it runs backwards; the last two differ just in
        // direction.
        var fills = new[] { (Fill.Horizontal, false), (Fill.Vertical, false), (Fill.Radial, false), (Fill.Radial, true) };
        for (int i = 0; i < fills.Length; i++)
        {
            // A faint full heart lies under the filling one, so the part still missing stays
            // visible.
            Kit.Picture(ground, "icons/heart", Kit.At(32 + 148 * i, 456, 128, 128)).Color = Color.White.WithAlpha(0.25f);
            var image = Kit.Picture(ground, "icons/heart", Kit.At(32 + 148 * i, 456, 128, 128));
            (image.Fill, image.FillsBackwards) = fills[i];
            filler.Filled.Add(image);
        }
        Kit.Picture(ground, "parts/gauge-ground", Kit.At(32, 600, 576, 56));
        var gauge = Kit.Picture(ground, "parts/gauge-fill_Green", Kit.At(32, 600, 576, 56));
        gauge.Fill = Fill.Horizontal;
        filler.Filled.Add(gauge);

        Kit.Text(ground, "A texture that moves behind its frame", Kit.At(16, 680, 608, 48), 28);
        for (int i = 0; i < 2; i++)
        {
            var frame = Kit.Box(ground, "Frame", Kit.At(32 + 344 * i, 736, i == 0 ? 320 : 232, 232));
            // A radius of 116 is half of the second frame's 232, which turns that square into a
            // circle.
            frame.Add<Mask>().Radius = i == 0 ? 36 : 116;
            // The part is the frame's size over the texture's 80 pixels, 320 / 80 = 4 and 232 / 80
            // = 2.9, so the dots keep the same size in both frames.
            var moving = Kit.Box(frame.Transform, "Moving", RectTransform.Filling()).Add<RawImage>();
            (moving.Texture, moving.Part) = (Stripes(), new Rect(0, 0, i == 0 ? 4 : 2.9f, 2.9f));
            filler.Moving.Add(moving);
        }
        Kit.Text(ground, "Keeps its shape in any rectangle", Kit.At(16, 992, 608, 48), 28);
        var kept = Kit.Picture(ground, "icons/music", Kit.At(32, 1040, 576, 80));
        kept.KeepsAspect = true;
    }

    private static Texture Stripes()
    {
        using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(80, 80));
        using var paint = new SkiaSharp.SKPaint { Color = Color.Parse("#F79D3C").ToSkia(), IsAntialias = true };
        surface.Canvas.Clear(Color.Parse("#FFD166").ToSkia());
        // With radius 14 both dots stay inside the 80 by 80 tile, from 6 to 34 and from 46 to 74,
        // so no dot is cut where tiles meet.
        surface.Canvas.DrawCircle(20, 20, 14, paint);
        surface.Canvas.DrawCircle(60, 60, 14, paint);
        return new Texture(surface.Snapshot(), "Dots");
    }

    private sealed class Filler : Component
    {
        public readonly List<Image> Filled = [];
        public readonly List<RawImage> Moving = [];

        protected override void OnFrame()
        {
            float time = (float)Clock.Time;
            // The cosine makes a smooth wave between empty and full: 0 at time 0, 1 at pi, 0 again
            // at two pi.
            foreach (var image in Filled) image.FillAmount = 0.5f - 0.5f * MathF.Cos(time);
            // Only the origin moves; the width and height set in Show are kept, and with them the
            // scale of the dots.
            foreach (var image in Moving) image.Part = image.Part with { X = time / 4, Y = -time / 8 };
        }
    }
}
