using System.Numerics;

namespace Vorna.Engine;

/// <summary>
/// Shows a camera's view in a UI rectangle instead of on the screen. It uses no render texture, so it is sharp at any window size and
/// cheap. Content outside the rectangle is clipped only by a <see cref="Mask"/>.
/// </summary>
public sealed class CameraView : Graphic
{
    [Wired] public Camera Camera { get; private set; } = null!;

    protected internal override void OnCreated() => Camera.ShownIn = this;

    protected override void Draw(DrawList list, int layer, int order)
    {
        if (!Camera.IsActive) return;
        var (camera, view, state) = (list.Camera, list.View, list.State);
        var pictureToLocal = Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(Rect.X, Rect.Top);
        list.Camera = Camera;
        list.View = Camera.View * pictureToLocal * Transform.ToWorld2D * view;
        list.State = new DrawState { Alpha = state.Alpha, Clip = state.Clip };
        list.BeginGroup(layer, order);
        Camera.AddWorld(list);
        list.EndGroup();
        (list.Camera, list.View, list.State) = (camera, view, state);
    }
}
