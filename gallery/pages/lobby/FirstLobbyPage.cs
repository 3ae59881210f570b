/*
 * Overrides the step in which LobbyPage makes up its player; the language is set before it and the
 * lobby built after it.
 */
using VORNA.Network.Push;

namespace Vorna.Gallery;

public sealed class FirstLobbyPage : LobbyPage
{
    public override string About => "the lobby of a new player";

    protected override void MakeUpPlayer()
    {
        _ = App;
        MadeUp.Player(coins: 600);
        var (user, toy) = (User, MadeUp.Toy(1, 1));
        // One toy is both the whole collection and the equipped one, so the two can't disagree.
        user.UpdateData(new CharacterInfo { characterList = [toy], equippedCharacter = toy });
        user.UpdateData(new UserInfo { level = 1, maxExp = 100 });
        user.UpdateData(new EventInfo());
        user.NoticeInfo = new NoticeInfo { noticeList = [MadeUp.Notice("wood", 1), MadeUp.Notice("wool", 2)] };
        MadeUp.LobbyWishes();
    }
}
