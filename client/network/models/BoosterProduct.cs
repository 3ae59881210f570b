using Vorna;

namespace VORNA.Network;

public partial class BoosterProduct
{
    private readonly long _arrivedAt = DateUtil.GetUtcTimeStamp();

    /// <summary>When a booster that still works stops: the seconds left count from the answer, not from each look at it.</summary>
    public long BuffEndsAt => _arrivedAt + buff.remainTime;
}
