using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>
/// Reads the body of a request: the header and one message, which must match the request name and fill the rest of the body.
/// </summary>
static class RequestReader
{
    public const int LargestBody = 1 << 20;

    public static (VORNA_REQ_Header Header, IMessage Request) Read(string name, byte[] body)
    {
        try
        {
            var reader = new MessageReader(IsPacked(body) ? Gzip.Unpack(body, LargestBody) : body);
            var header = new VORNA_REQ_Header();
            header.Load(reader);
            if (ProtocolExporter.GetReqProtocolTypes().TryGetValue(reader.PeekInt(), out var create)
                && create() is { } request && request.GetName() == name)
            {
                request.Load(reader);
                if (reader.Remaining == 0) return (header, request);
            }
        }
        catch (Exception error) when (error is IOException or InvalidDataException or XDRException or ArgumentException)
        {
        }
        throw new Refusal(VORNA_ENUM_ErrCode.ERR_REQUEST_PARSING_FAIL);
    }

    // The game declares "gzip" even for plain bodies, so check the magic bytes.
    private static bool IsPacked(byte[] body) => body is [0x1F, 0x8B, ..];
}
