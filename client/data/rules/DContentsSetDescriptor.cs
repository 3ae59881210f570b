using VORNA.Network.Push;

namespace Vorna;

/// <summary>A switch with which the server turns features on and off.</summary>
public sealed class DContentsSetDescriptor(string id, string value) : NamedValue(id, value)
{
    public sealed class Manager : Table<DContentsSetDescriptor>, IReceivedDescriptorManager
    {
        public bool FriendInvitationReward() => GetBool("Friend_Invitation_Reward", true);

        public override void Load(IServerMessage message) =>
            Fill(((GameContentsSetInfo)message).contentsSetDict, (key, value) => new(key, value));

        // Agreed names that nothing uses at present.
        public void LoadLocal(DGameData gameData) { }
    }
}
