using VORNA.Network;
using VORNA.Network.Push;
using VORNA.Network.Request;
using Vorna.Protocol;

namespace Vorna;

/// <summary>The player's state as the server last told it.</summary>
public sealed class DUserData
{
    readonly Dictionary<Type, IServerMessage> latest = [];

    public bool IsTrackingTarget => Latest<Login>()?.trackingLevel > VORNA_ENUM_TrackingLevel.WARNING;

    public int EquippedCharacterId => Latest<CharacterInfo>()?.equippedCharacter?.id ?? -1;

    public long WeeklyBestScore { get; private set; }

    public void UpdateData(IServerMessage message) => latest[message.GetType()] = message;

    public void UpdateBestScore(long bestScore) => WeeklyBestScore = bestScore;

    public Character? GetCharacter(int id) => Latest<CharacterInfo>()?.characterList.Find(character => character.id == id);

    T? Latest<T>() where T : class => latest.GetValueOrDefault(typeof(T)) as T;
}
