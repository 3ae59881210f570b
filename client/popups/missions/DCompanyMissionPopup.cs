namespace Vorna;

public sealed class DCompanyMissionPopup : DPopupBase
{
    /// <summary>How a stamp lands: for how long, and from what size.</summary>
    public float TEST_STAMP_DURATION = 0.15f, TEST_STAMP_STARTSCALE = 2;

    /// <summary>The open one.</summary>
    public static DCompanyMissionPopup? StaticInstance =>
        DPopupManager.Instance.GetActivePopup("CompanyMissionPopup") as DCompanyMissionPopup;
}
