using VORNA.Network.Request;
using Vorna;

namespace VORNA.Offline;

/// <summary>The last good answer of each screen that can be opened offline, for as long as the game runs.</summary>
public sealed class OfflineDataSaver
{
    static readonly HashSet<Type> kept =
    [
        typeof(EnterBoosterShop), typeof(EnterHeartShop), typeof(EnterRubyShop), typeof(EnterCoinShop), typeof(EnterMissionLobby),
        typeof(EnterEventLobby), typeof(EnterMailLobby), typeof(EnterFriendInvitationLobby), typeof(EnterDioramaInven),
    ];

    readonly Dictionary<Type, IServerMessage> messageRepository = [];

    public void SaveMessage(IServerMessage message)
    {
        if (kept.Contains(message.GetType()))
            messageRepository[message.GetType()] = message;
    }

    public IServerMessage? GetMessage(Type type) => messageRepository.GetValueOrDefault(type);

    public void Clear() => messageRepository.Clear();
}
