/*
 * Uploads a texture as a PNG, with its description and the user's token in the request headers.
 * UploadImage does the encoding at once and PostImage passes the bytes to QuibServiceUtil, which
 * sends them when the stream is subscribed and reads the result from the answer's headers.
 */
using System.Text;
using R3;
using SkiaSharp;
using Vorna;
using Vorna.Engine;

namespace VORNA.Quib;

public sealed class ObsRequest
{
    public string? ver = "2.0", type = "image", name, quality = "90";
}

/// <summary>Uploads pictures to the publisher's object storage.</summary>
public sealed class QuibObsService(string appId) : IDisposable
{
    /// <summary>
    /// Fixed at construction; a changed address needs a new client.
    /// </summary>
    private readonly string _domain = $"{DQuibServiceProxy.Instance.ObsDomain}/r/darezure/tl/{appId}_tffffffff";

    public Observable<DQuibServiceResponse<ObsResponse>> UploadImage(string userToken, string imageName, Texture texture)
    {
        // Throws straight from the call, not through the stream.
        ObjectDisposedException.ThrowIf(texture.IsDisposed, texture);
        using var png = texture.Image!.Encode(SKEncodedImageFormat.Png, 100);
        string parameters = JSON.ToJsonEx(new ObsRequest { name = imageName, quality = null });
        // Base64 keeps the JSON valid as a header value even when the image name isn't ASCII.
        var headers = new Dictionary<string, string>
        {
            ["X-Obs-Params"] = Convert.ToBase64String(Encoding.UTF8.GetBytes(parameters)),
            ["X-Darezure-AppId"] = appId,
            ["X-Darezure-TokenType"] = "0",
            ["X-Darezure-UserToken"] = userToken,
        };
        // ToArray copies the bytes, so disposing png on return doesn't affect an upload that
        // starts later.
        return PostImage(_domain, headers, png.ToArray());
    }

    public Observable<DQuibServiceResponse<ObsResponse>> PostImage(string url, Dictionary<string, string> headers, byte[] bytes) =>
        QuibServiceUtil.PostImage(url, headers, bytes, QuibServiceUtil.Timeout);

    /// <summary>Does nothing: no connection is kept.</summary>
    public void Dispose() { }
}
