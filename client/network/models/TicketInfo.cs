namespace VORNA.Network.Push;

public partial class TicketInfo
{
    public bool HasBoosterItemTicket(int buffId) => boosterItemTicketDict.GetValueOrDefault(buffId) > 0;

    /// <summary>The number of tickets. Check <see cref="HasBoosterItemTicket"/> first.</summary>
    public int GetBoosterItemTicket(int buffId) => boosterItemTicketDict[buffId];
}
