using System.Globalization;
using Vorna.Protocol;
using VORNA.Network;
using XDR;
using XDR.Translator;

namespace Vorna;

/// <summary>
/// Parses a response body: the header, then frames with one response or push each. Everything is parsed before anything is applied, so
/// a malformed response has no effect.
/// </summary>
sealed class AnswerReader
{
    // Far larger than any real response.
    private const int LargestBody = 64 << 20;

    public DResponse Response { get; private set; } = new();
    public List<IServerMessage> Pushes { get; } = [];

    /// <summary>Responses and pushes in the order received.</summary>
    public List<IServerMessage> All { get; } = [];

    public static AnswerReader Read(byte[] body, bool isGzip)
    {
        var reader = new MessageReader(isGzip ? Gzip.Unpack(body, LargestBody) : body);
        var header = new VORNA_RES_Header();
        header.Load(reader);
        var answer = new AnswerReader();
        answer.Response.header = VORNA_RES_HeaderConverter.Convert(header);
        answer.ReadFrames(reader);
        return answer;
    }

    private void ReadFrames(MessageReader reader)
    {
        while (reader.Remaining >= 4)
        {
            using var frame = reader.Enter(Serializer.LoadInt(reader));
            int id = reader.PeekInt();
            if (ProtocolExporter.GetResProtocolTypes().TryGetValue(id, out var create))
            {
                Response.responseMessage.Add(ReadMessage(create(), reader));
            }
            else if (ProtocolExporter.GetPushProtocolTypes().TryGetValue(id, out create))
            {
                Pushes.Add(ReadMessage(create(), reader));
            }
            else
            {
                Response = DResponse.Failure("Protocol Not Found - " + id.ToString(CultureInfo.InvariantCulture));
                Pushes.Clear();
                All.Clear();
                return;
            }
        }
    }

    private IServerMessage ReadMessage(IMessage message, MessageReader reader)
    {
        message.Load(reader);
        var model = XDRMessageConverter.Convert(message)!;
        All.Add(model);
        return model;
    }
}
