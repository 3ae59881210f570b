using Vorna;

namespace VORNA.Network;

public partial class BoosterProduct
{
    private readonly long _arrivedAt = DateUtil.GetUtcTimeStamp();

    /// <summary>When an active booster expires. The remaining seconds count from the arrival of the response.</summary>
    public long BuffEndsAt => _arrivedAt + buff.remainTime;
}
