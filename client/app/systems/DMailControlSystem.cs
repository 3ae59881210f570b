using R3;
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>Knows whether mail has come since the player last looked, also after a new start.</summary>
public sealed class DMailControlSystem : Component, IVornaComponent
{
    public const string FRIEND_MAIL_COUNT = "FRIEND_MAIL_COUNT", GIFT_MAIL_COUNT = "GIFT_MAIL_COUNT",
        NEW_FRIEND_MAIL = "NEW_FRIEND_MAIL", NEW_GIFT_MAIL = "NEW_GIFT_MAIL";

    private readonly ReactiveProperty<bool> _newFriendMail = new(), _newGiftMail = new(), _newMail = new();
    private readonly CompositeDisposable _subscriptions = [];
    private int _friendMailCount, _giftMailCount;

    public ReadOnlyReactiveProperty<bool> NewFriendMail => _newFriendMail;
    public ReadOnlyReactiveProperty<bool> NewGiftMail => _newGiftMail;
    public ReadOnlyReactiveProperty<bool> NewMail => _newMail;

    public void Init() { }

    protected override void OnCreated()
    {
        _friendMailCount = StoredSettings.GetInt(FRIEND_MAIL_COUNT, 0);
        _giftMailCount = StoredSettings.GetInt(GIFT_MAIL_COUNT, 0);
        _newFriendMail.Value = StoredSettings.GetInt(NEW_FRIEND_MAIL, 0) == 1;
        _newGiftMail.Value = StoredSettings.GetInt(NEW_GIFT_MAIL, 0) == 1;
        RefreshNewMail();
    }

    // The value from before the log-in counts no mail, and all would seem new after it.
    protected override void OnStarted() => DDataManager.Instance.UserData.RPMailInfo.Skip(1).Subscribe(Count).AddTo(_subscriptions);

    private void Count(MailInfo info)
    {
        _newFriendMail.OnNext(_newFriendMail.Value || _friendMailCount < info.friendMailCount);
        _newGiftMail.OnNext(_newGiftMail.Value || _giftMailCount < info.giftMailCount);
        RefreshNewMail();
        (_friendMailCount, _giftMailCount) = (info.friendMailCount, info.giftMailCount);
    }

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

    protected override void OnDestroyed()
    {
        StoredSettings.Set(FRIEND_MAIL_COUNT, _friendMailCount);
        StoredSettings.Set(GIFT_MAIL_COUNT, _giftMailCount);
        StoredSettings.Set(NEW_FRIEND_MAIL, _newFriendMail.Value ? 1 : 0);
        StoredSettings.Set(NEW_GIFT_MAIL, _newGiftMail.Value ? 1 : 0);
        _subscriptions.Dispose();
        foreach (var value in (IDisposable[])[_newFriendMail, _newGiftMail, _newMail]) value.Dispose();
    }
}
