using R3;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Tracks whether mail has arrived since the player last looked. The state survives a restart.</summary>
public sealed class DMailControlSystem : Component, IVornaComponent
{
    public const string FRIEND_MAIL_COUNT = "FRIEND_MAIL_COUNT", GIFT_MAIL_COUNT = "GIFT_MAIL_COUNT",
        NEW_FRIEND_MAIL = "NEW_FRIEND_MAIL", NEW_GIFT_MAIL = "NEW_GIFT_MAIL";

    private readonly StoredFlag _newFriendMail = new(NEW_FRIEND_MAIL), _newGiftMail = new(NEW_GIFT_MAIL);
    private readonly ReactiveProperty<bool> _newMail = new();

    public ReadOnlyReactiveProperty<bool> NewFriendMail => _newFriendMail;
    public ReadOnlyReactiveProperty<bool> NewGiftMail => _newGiftMail;
    public ReadOnlyReactiveProperty<bool> NewMail => _newMail;

    public void Init()
    {
        RefreshNewMail();
        // Skip the empty value from before the login; compared with it, all mail would seem new.
        User.RPMailInfo.Skip(1).Subscribe(Count).AddTo(this);
    }

    private void Count(MailInfo info)
    {
        _newFriendMail.OnNext(IsNew(_newFriendMail.Value, FRIEND_MAIL_COUNT, info.friendMailCount));
        _newGiftMail.OnNext(IsNew(_newGiftMail.Value, GIFT_MAIL_COUNT, info.giftMailCount));
        RefreshNewMail();
        StoredSettings.Set(FRIEND_MAIL_COUNT, info.friendMailCount);
        StoredSettings.Set(GIFT_MAIL_COUNT, info.giftMailCount);
    }

    // An empty box is never new: unseen mail can expire, and the game can be killed before it has stored that it was seen.
    private static bool IsNew(bool wasNew, string countKey, int count) => count > 0 && (wasNew || StoredSettings.GetInt(countKey) < count);

    public void OpenFriendMailBox()
    {
        _newFriendMail.OnNext(false);
        RefreshNewMail();
    }

    public void OpenGiftMail()
    {
        _newGiftMail.OnNext(false);
        RefreshNewMail();
    }

    public void RefreshNewMail() => _newMail.OnNext(_newFriendMail.Value || _newGiftMail.Value);
}
