/*
 * Turns an address into a texture or sprite that arrives through a stream. DownloadTexture answers
 * from the texture cache or over HTTP, and the sprite methods convert its result, putting a
 * placeholder from the common atlas where the texture is null.
 */
using System.Numerics;
using R3;
using Vorna.Engine;

namespace Vorna;

// Downloaded pictures, such as players' portraits, with a placeholder if there is none.
public static partial class DSpriteUtil
{
    private const string NoPortrait = "Icon_User_Profile_001", NoPicture = "Slot_Com_Nopicture_001";

    /// <summary>Starts the download immediately and emits one texture, or null on failure.</summary>
    public static Observable<Texture?> DownloadTexture(string? url, Action? finish = null)
    {
        // Without an address the stream emits null and completes, and finish is not called.
        if (string.IsNullOrEmpty(url)) return Observable.Return<Texture?>(null);
        // The download does not wait for a subscriber, so the subject replays its answer to one
        // that comes later.
        var answer = new ReplaySubject<Texture?>();
        var cache = DApplicationVorna.At<DTextureCache>();
        if (cache.Get(url) is { } known) MainThread.Post(() => End(known));
        else
            DHTTPClient.GetTexture(url).Subscribe(
                texture =>
                {
                    // Cached before the answer goes out, so a subscriber that asks for the same
                    // address again already finds it.
                    cache.AddCache(url, texture);
                    End(texture);
                },
                static _ => { },
                result => { if (result.IsFailure) answer.OnNext(null); });
        return answer;

        void End(Texture texture)
        {
            // Subscribers receive the texture before finish runs, so finish may rely on what they
            // did with it.
            answer.OnNext(texture);
            finish?.Invoke();
            answer.OnCompleted();
        }
    }

    public static Observable<Sprite?> DownloadThumnail(string? url, string userKey, float pivot_x,
        float pivot_y, float pixelsPerUnit, Action? finish = null) =>
        DownloadSprite(url, new(pivot_x, pivot_y), pixelsPerUnit, NoPortrait, finish);

    /// <summary>
    /// The conversion runs for each subscriber, so two subscribers to one stream get a sprite each
    /// from the same texture.
    /// </summary>
    private static Observable<Sprite?> DownloadSprite(string? url, Vector2 pivot, float pixelsPerUnit, string otherwise, Action? finish) =>
        DownloadTexture(url, finish)
            .Select(texture => texture?.ToSprite(pivot, pixelsPerUnit) ?? GetSprite(EDAssetBundle.SpriteAtlasCommonUI, otherwise));

    // Agreed names that nothing uses at present.
    /// <summary>Shows a player's portrait on an image.</summary>
    public static void DownloadThumnail(Image image, string? url, string userKey, float pivot_x, float pivot_y,
        float pixelsPerUnit, Action? finish = null) =>
        DownloadTexture(url, finish).Subscribe(texture =>
        {
            // The image may have been destroyed while the download ran.
            if (image.Alive() == null) return;
            if (image.Transform is RectTransform rect) rect.Size = new Vector2(texture == null ? 66 : 82);
            image.Sprite = texture?.ToSprite(new(pivot_x, pivot_y), pixelsPerUnit)
                ?? GetSprite(EDAssetBundle.SpriteAtlasCommonUI, NoPortrait);
        });

    public static Observable<Sprite?> DownloadSprite(string? url, float pivot_x, float pivot_y,
        float pixelsPerUnit, Action? finish = null) =>
        DownloadSprite(url, new(pivot_x, pivot_y), pixelsPerUnit, NoPicture, finish);
}
