using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Has the image beside it show a picture from a web address. Until that has come, and if it never does, the image keeps the
/// sprite of its template.
/// </summary>
public sealed class ServedPicture : Component
{
    private Sprite? _standIn;
    private IDisposable? _download;
    private string? _shownUrl;

    /// <summary>A picture that is still on its way from an earlier call will not be shown.</summary>
    /// <param name="url">Null for none.</param>
    /// <param name="onShown">Not called for a picture that fails.</param>
    public void Show(string? url, Action<Texture>? onShown = null)
    {
        if (url != null && url == _shownUrl && onShown == null) return;   // or a row that is drawn anew would blink
        _shownUrl = null;
        var image = Get<Image>()!;
        image.Sprite = _standIn ??= image.Sprite;
        _download?.Dispose();
        _download = DSpriteUtil.DownloadTexture(url).WhereNotNull().Subscribe(texture =>
        {
            (image.Sprite, _shownUrl) = (Sprite.Of(texture), url);
            onShown?.Invoke(texture);
        });
    }

    protected override void OnDestroyed() => _download?.Dispose();
}
