namespace VORNA.Network
{
    /// <summary>Missions that belong together, as the mission list shows them.</summary>
    public class ChallengeMission
    {
        public int setId;
        public int displayOrder;
        public List<Mission>? missionList;
    }

    /// <summary>
    /// A character whose skill is at its maximum, and the substitute reward. Parsed from the error text of mail responses.
    /// </summary>
    public class CharacterMaxSkillLevelReward
    {
        public int characterId;
        public Reward? reward;
    }
}

namespace VORNA.Network.Push
{
    /// <summary>Asks for all pending notifications to be shown now. Raised by the client, never by the server.</summary>
    public class ForceExecuteAllMessageNotify : Vorna.IServerMessage;
}
