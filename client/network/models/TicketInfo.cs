namespace VORNA.Network.Push;

public partial class TicketInfo
{
    public bool HasBoosterItemTicket(int buffId) => boosterItemTicketDict.GetValueOrDefault(buffId) > 0;

    /// <summary>How many there are; ask <see cref="HasBoosterItemTicket"/> first.</summary>
    public int GetBoosterItemTicket(int buffId) => boosterItemTicketDict[buffId];
}
