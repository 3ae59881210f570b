using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Shows a downloaded picture in the image on the same object. The image keeps its template's sprite while loading and on failure.
/// </summary>
public sealed class ServedPicture : Component
{
    private Sprite? _placeholder;
    private IDisposable? _download;
    private string? _shownUrl;

    /// <summary>Discards the pending download of an earlier call.</summary>
    /// <param name="url">May be null.</param>
    /// <param name="onShown">Not called if the download fails.</param>
    public void Show(string? url, Action<Texture>? onShown = null)
    {
        if (url != null && url == _shownUrl && onShown == null) return;   // so that a redrawn row doesn't flicker
        _shownUrl = null;
        var image = Get<Image>()!;
        image.Sprite = _placeholder ??= image.Sprite;
        _download?.Dispose();
        _download = DSpriteUtil.DownloadTexture(url).WhereNotNull().Subscribe(texture =>
        {
            if (IsDestroyed) return;   // in this frame, as at a restart
            (image.Sprite, _shownUrl) = (Sprite.Of(texture), url);
            onShown?.Invoke(texture);
        });
    }

    protected override void OnDestroyed() => _download?.Dispose();
}
