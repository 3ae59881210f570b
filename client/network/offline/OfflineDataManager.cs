using Vorna;
using XDR;

namespace VORNA.Offline;

/// <summary>Answers some requests from memory while the device has no network.</summary>
public sealed class OfflineDataManager
{
    private readonly OfflineDataSaver _dataSaver = new();
    private readonly OfflineDataTranslator _dataTranslator;
    private long _userNo;

    public OfflineDataManager() => _dataTranslator = new OfflineDataTranslator(_dataSaver);

    public bool CanTranslateMessage(IMessage request) => _dataTranslator.CanTranslate(request);

    public DResponse TranslateMessage(IMessage request) => _dataTranslator.Translate(request);

    /// <inheritdoc cref="OfflineDataTranslator.Answer"/>
    public void Answer<TRequest>(IServerMessage answer) where TRequest : IMessage => _dataTranslator.Answer<TRequest>(answer);

    public void SaveResponse(IEnumerable<IServerMessage> messages)
    {
        foreach (var message in messages)
            _dataSaver.SaveMessage(message);
    }

    /// <summary>Clears the cached responses when the player changes.</summary>
    public void SetUserNo(long userNo)
    {
        if (_userNo == userNo) return;
        _userNo = userNo;
        _dataSaver.Clear();
    }

    // Agreed names that nothing uses at present.
    public void ResetDB() { }
    public void Dispose() => _dataTranslator.Dispose();
}
