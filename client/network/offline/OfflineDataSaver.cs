/*
 * Caches one response per class, chosen by a fixed list, until Clear is called.
 */
using Vorna;
using VORNA.Network.Request;

namespace VORNA.Offline;

/// <summary>Keeps in memory the last successful response of each screen that can be opened offline.</summary>
public sealed class OfflineDataSaver
{
    /// <summary>
    /// Compared with the exact class of a message. OfflineDataTranslator looks up these same
    /// classes, so keep the two lists in step.
    /// </summary>
    private static readonly HashSet<Type> Kept =
    [
        typeof(EnterBoosterShop), typeof(EnterHeartShop), typeof(EnterRubyShop), typeof(EnterCoinShop), typeof(EnterMissionLobby),
        typeof(EnterEventLobby), typeof(EnterMailLobby), typeof(EnterFriendInvitationLobby), typeof(EnterDioramaInven),
    ];

    private readonly Dictionary<Type, IServerMessage> _messageRepository = [];

    public void SaveMessage(IServerMessage message)
    {
        if (Kept.Contains(message.GetType())) SaveMessageToRepository(message);
    }

    /// <summary>
    /// Replaces an earlier message of the same class, and doesn't consult Kept.
    /// </summary>
    public void SaveMessageToRepository(IServerMessage message) => _messageRepository[message.GetType()] = message;

    /// <summary>
    /// Null if nothing of this class was saved since the last Clear.
    /// </summary>
    public IServerMessage? GetMessage(Type type) => _messageRepository.GetValueOrDefault(type);

    public void Clear() => _messageRepository.Clear();
}
