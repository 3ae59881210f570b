using System.Numerics;
using SkiaSharp;
using Vorna.Engine;

namespace Vorna;

/// <summary>A camera that renders one object into a texture, continuously or once.</summary>
public sealed class SnapShotController : Component
{
    public int Index { get; internal set; } = -1;
    /// <summary>Set by <see cref="ChangeTextureSize"/>.</summary>
    public int TextureWidth { get; private set; }
    /// <inheritdoc cref="TextureWidth"/>
    public int TextureHeight { get; private set; }
    public Camera? Cam { get; private set; }
    public RenderTexture? RenderTexture { get => Cam?.Target; set => Cam!.Target = value; }
    /// <summary>The object being rendered.</summary>
    public GameObject? TargetObject { get; private set; }

    /// <param name="orthographic">Whether the size applies.</param>
    /// <param name="orthoSize">Half the height of its view.</param>
    /// <param name="depth">Its drawing order among the cameras.</param>
    public void Initialize(bool orthographic, float orthoSize, float depth)
    {
        Cam ??= new GameObject("SnapShotCam", Transform).Add<Camera>();
        if (orthographic) Cam.Size = orthoSize;
        (Cam.Depth, Cam.Background) = ((int)depth, new Color(0, 0, 0, 0));
        Cam.Enabled = RenderTexture != null;   // without a texture it would draw on the screen
    }

    /// <summary>Applies from the next target on.</summary>
    public void ChangeTextureSize(int width, int height) => (TextureWidth, TextureHeight) = (width, height);

    /// <summary>
    /// Puts the object, or a copy of it, in front of the camera. The next <see cref="Clear"/> destroys it.
    /// </summary>
    /// <param name="target">The object.</param>
    /// <param name="offsetPosition">Its position relative to the camera.</param>
    /// <param name="layer">The camera's layer mask.</param>
    /// <param name="newInstance">Shows a copy.</param>
    public GameObject? PrepareTarget(GameObject target, Vector3 offsetPosition, int layer, bool newInstance)
    {
        if (Cam == null) return null;
        Cam.Mask = (uint)layer;
        if (newInstance) target = target.Instantiate(Cam.Transform);
        else target.Transform.SetParent(Cam.Transform);
        target.Transform.LocalPosition = offsetPosition;
        if (RenderTexture is { } old && (old.Texture.Width != TextureWidth || old.Texture.Height != TextureHeight))
        {
            old.Dispose();
            RenderTexture = null;
        }
        RenderTexture ??= new RenderTexture(TextureWidth, TextureHeight, "Snapshot");
        Cam.Enabled = true;
        return target;
    }

    /// <summary>Returns a texture that is updated every frame.</summary>
    public RenderTexture? RenderTarget(GameObject target, Vector3 offsetPosition, int layer, bool newInstance)
    {
        Clear();
        TargetObject = PrepareTarget(target, offsetPosition, layer, newInstance);
        return TargetObject != null ? RenderTexture : null;
    }

    /// <summary>Returns a still picture of the object.</summary>
    public Texture? TakeSnapshot(GameObject target, Vector3 offsetPosition, int layer)
    {
        TargetObject = PrepareTarget(target, offsetPosition, layer, newInstance: false);
        if (TargetObject == null) return null;
        Cam!.DrawNow();
        TargetObject = null;
        using var picture = RenderTexture!.Read();
        return new Texture(SKImage.FromBitmap(picture), target.Name);
    }

    public void Clear()
    {
        if (Cam.Alive() != null)
            foreach (var child in Cam!.Transform.Children.ToArray()) child.GameObject.DestroyNow();
        TargetObject = null;
    }

    /// <summary>Returns it to the pool.</summary>
    public void Dispose()
    {
        RenderTexture?.Dispose();
        if (Cam.Alive() != null)
        {
            RenderTexture = null;
            Cam!.Enabled = false;
        }
        Clear();
        DApplicationVorna.At<DSnapShotManager>()?.Return(this);
    }
}
