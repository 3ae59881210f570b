namespace VORNA.Network
{
    /// <summary>Missions that belong together, as the mission list shows them.</summary>
    public class ChallengeMission
    {
        public int setId;
        public int displayOrder;
        public List<Mission>? missionList;
    }

    /// <summary>A character whose skill can grow no more and what came instead: read from the error text of mail answers.</summary>
    public class CharacterMaxSkillLevelReward
    {
        public int characterId;
        public Reward? reward;
    }
}

namespace VORNA.Network.Push
{
    /// <summary>Asks for all waiting notices to be shown now. The client's own: no server sends it.</summary>
    public class ForceExecuteAllMessageNotify : Vorna.IServerMessage;
}
