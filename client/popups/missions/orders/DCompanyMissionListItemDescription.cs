/*
 * Holds one order's data together with its state for the list. The constructor derives the state
 * once; later changes are set from outside, as when an order is started or its reward claimed.
 */
using VORNA.Network;

namespace Vorna;

/// <summary>An order, and whether it is the running one.</summary>
public sealed class DCompanyMissionListItemDescription : DListBoxItemDescription
{
    public enum State { NONE = -1, UNSELECTED, SELECTED, COMPLETE }

    public DCompanyMissionListItemDescription(int missionSetId, CompanyMissionSet companyMissionSet)
    {
        (MissionSetId, CompanyMissionSet) = (missionSetId, companyMissionSet);
        bool isRunning = missionSetId == DApplicationVorna.At<DCompanyMissionControlSystem>().CompanyMissionSelectID;
        // Being rewarded outranks running: an order that is both becomes COMPLETE.
        if (companyMissionSet.isRewarded) MissionSetState = State.COMPLETE;
        else MissionSetState = isRunning ? State.SELECTED : State.UNSELECTED;
    }

    public int MissionSetId { get; }
    public State MissionSetState { get; set; }
    public CompanyMissionSet CompanyMissionSet { get; set; }
}
