using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Tracks whether a friend request has arrived since the player last looked. The state survives a restart.</summary>
public sealed class DFriendsControlSystem : Component, IVornaComponent
{
    public const string FRIEND_NEW_INVITATION = "FRIEND_NEW_INVITATION";

    private readonly StoredFlag _newInvitation = new(FRIEND_NEW_INVITATION);

    public ReadOnlyReactiveProperty<bool> NewInvitation => _newInvitation;

    public void Init() =>
        User.RPFriendInfo.Subscribe(info => _newInvitation.OnNext(_newInvitation.Value || info.isInvited))
            .AddTo(this);

    public void OpenedFriendInvitationTab() => _newInvitation.OnNext(false);
}
