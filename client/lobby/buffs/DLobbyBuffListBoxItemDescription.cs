using VORNA.Network;

namespace Vorna;

public sealed class DLobbyBuffListBoxItemDescription(Buff buff, bool activeLine) : DListBoxItemDescription
{
    /// <summary>As a buff's remaining time: the list then shows none.</summary>
    public const long UnknownTime = -1;

    private readonly long _remainTimeSeconds = DateUtil.GetUtcTimeStamp() + buff.remainTime;

    public Buff Buff => buff;

    /// <summary>A line parts it from the entry above.</summary>
    public bool ActiveLine => activeLine;
    public long SecondsLeft => _remainTimeSeconds - DateUtil.GetUtcTimeStamp();
}
