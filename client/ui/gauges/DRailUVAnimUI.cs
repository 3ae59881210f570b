using Vorna.Engine;

namespace Vorna;

/// <summary>A rail of images whose texture scrolls endlessly, or is set to a given offset.</summary>
public sealed class DRailUVAnimUI : Component
{
    [Wired] private RawImage[] railImages = [];
    private Routine _updateRawImageCoro;

    public float Duration { private get; set; } = 1;
    /// <summary>The total width of all textures, in pixels.</summary>
    public float Width { get; private set; }

    protected override void OnCreated() => CaculateWidthByImageSize();

    public void CaculateWidthByImageSize() => Width = railImages.Sum(image => image.Texture?.Width ?? 0);

    /// <summary>The speed is multiplied by the rail's total width over that of its first image.</summary>
    public void StartRailAni(float duration)
    {
        StopRailAni();
        if (railImages is [{ Texture: { } first }, ..] && duration > 0)
            _updateRawImageCoro = StartRoutine(Run(duration, Width / first.Width));
    }

    public void StopRailAni() => _updateRawImageCoro.Stop();

    private IEnumerator<Wait> Run(float duration, float factor)
    {
        for (float time = 0; ;)
        {
            time = (time + Clock.Delta * factor) % duration;
            UpdateRailOffset(1 - time / duration);
            yield return Wait.Frame;
        }
    }

    public void ChangeRailTexture(Texture texture)
    {
        foreach (var image in railImages) image.Texture = texture;
    }

    public void UpdateRailOffset(float offset)
    {
        if (railImages.Length == 0) return;
        var part = railImages[0].Part with { X = offset };
        foreach (var image in railImages) image.Part = part;
    }
}
