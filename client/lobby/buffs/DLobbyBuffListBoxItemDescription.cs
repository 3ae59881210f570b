using VORNA.Network;

namespace Vorna;

public sealed class DLobbyBuffListBoxItemDescription(Buff buff, bool activeLine) : DListBoxItemDescription
{
    /// <summary>A remaining time that is not known. The row then shows no time.</summary>
    public const long UnknownTime = -1;

    private readonly long _remainTimeSeconds = DateUtil.GetUtcTimeStamp() + buff.remainTime;

    public Buff Buff => buff;

    /// <summary>Whether a line separates it from the entry above.</summary>
    public bool ActiveLine => activeLine;
    public long SecondsLeft => _remainTimeSeconds - DateUtil.GetUtcTimeStamp();
}
