using System.Globalization;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>A switch with which the server turns features on and off.</summary>
public sealed class DContentsSetDescriptor(string id, string value) : Descriptor<string>(id)
{
    private readonly string _value = value;

    public sealed class Manager : DescriptorManager<string, DContentsSetDescriptor>, IReceivedDescriptorManager
    {
        public bool FriendInvitationReward() => GetBool("Friend_Invitation_Reward", true);

        public override void Load(IServerMessage message) => Fill(((GameContentsSetInfo)message).contentsSetDict, (key, value) => new(key, value));
        public void LoadLocal(DGameData gameData) { }

        public bool GetBool(string key, bool defaultValue) => Find(key) is { } row ? bool.Parse(row._value) : defaultValue;
        public int GetInt(string key, int defaultValue) => Find(key) is { } row ? int.Parse(row._value, CultureInfo.InvariantCulture) : defaultValue;
        public float GetFloat(string key, float defaultValue) => Find(key) is { } row ? float.Parse(row._value, CultureInfo.InvariantCulture) : defaultValue;
        public string GetString(string key, string defaultValue) => Find(key)?._value ?? defaultValue;
    }
}
