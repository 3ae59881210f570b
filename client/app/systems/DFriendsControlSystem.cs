using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>Knows whether somebody has asked to be friends since the player last looked, also after a new start.</summary>
public sealed class DFriendsControlSystem : Component, IVornaComponent
{
    public const string FRIEND_NEW_INVITATION = "FRIEND_NEW_INVITATION";

    private readonly StoredFlag _newInvitation = new(FRIEND_NEW_INVITATION);

    public ReadOnlyReactiveProperty<bool> NewInvitation => _newInvitation;

    public void Init() =>
        DDataManager.Instance.UserData.RPFriendInfo.Subscribe(info => _newInvitation.OnNext(_newInvitation.Value || info.isInvited))
            .AddTo(this);

    public void OpenedFriendInvitationTab() => _newInvitation.OnNext(false);
}
