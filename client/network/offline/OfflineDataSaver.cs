using VORNA.Network.Request;
using Vorna;

namespace VORNA.Offline;

/// <summary>The last good answer of each screen that can be opened offline, for as long as the game runs.</summary>
public sealed class OfflineDataSaver
{
    static readonly HashSet<Type> Kept =
    [
        typeof(EnterBoosterShop), typeof(EnterHeartShop), typeof(EnterRubyShop), typeof(EnterCoinShop), typeof(EnterMissionLobby),
        typeof(EnterEventLobby), typeof(EnterMailLobby), typeof(EnterFriendInvitationLobby), typeof(EnterDioramaInven),
    ];

    readonly Dictionary<Type, IServerMessage> _messageRepository = [];

    public void SaveMessage(IServerMessage message)
    {
        if (Kept.Contains(message.GetType()))
            _messageRepository[message.GetType()] = message;
    }

    public IServerMessage? GetMessage(Type type) => _messageRepository.GetValueOrDefault(type);

    public void Clear() => _messageRepository.Clear();
}
