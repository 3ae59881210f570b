using Vorna;
using XDR;

namespace VORNA.Offline;

/// <summary>Answers some requests from memory while the device has no network.</summary>
public sealed class OfflineDataManager
{
    readonly OfflineDataSaver dataSaver = new();
    readonly OfflineDataTranslator dataTranslator;
    long userNo;

    public OfflineDataManager() => dataTranslator = new OfflineDataTranslator(dataSaver);

    public bool CanTranslateMessage(IMessage request) => dataTranslator.CanTranslate(request);

    public DResponse TranslateMessage(IMessage request) => dataTranslator.Translate(request);

    public void SaveResponse(IEnumerable<IServerMessage> messages)
    {
        foreach (var message in messages)
            dataSaver.SaveMessage(message);
    }

    /// <summary>Says whose answers these are. Another player never sees them.</summary>
    public void SetUserNo(long userNo)
    {
        if (this.userNo == userNo)
            return;
        this.userNo = userNo;
        dataSaver.Clear();
    }
}
