/*
 * Shows the day's wishes from their issue to their fulfilment, all with data from MadeUp.
 * WishesPage sets its data as an offline answer before opening the popup, while WishesNewPage and
 * WishTruePage open theirs first and then hand the data over.
 */
using VORNA.Network.Request;

namespace Vorna.Gallery;

public sealed class WishesPage : GamePopupPage
{
    public override string About => "the day's three wishes; \"last\" has the seventh round done";

    protected override void Open()
    {
        var info = Words.Contains("last") ? MadeUp.WishesOfTheDay(fulfilled: 3, round: 7) : MadeUp.WishesOfTheDay();
        MadeUp.AnswerOffline(new EnterMissionLobby { toyMissionInfo = info });
        DMissionPopup.Address.Open();
    }
}

public sealed class WishesNewPage : GamePopupPage
{
    public override string About => "who has a wish today; a number from 1 to 9 says how many do";

    protected override void Open()
    {
        // Takes the first word that is a single digit from 1 to 9 and turns it into a number by
        // subtracting '0', so "7" gives 7. Words such as "0" or "10" don't fit, and with no match
        // the null fails the pattern and 3 is used.
        int count = Words.FirstOrDefault(word => word is [> '0' and <= '9']) is [var digit] ? digit - '0' : 3;
        var info = MadeUp.WishesOfTheDay(count, fulfilled: 0);
        DMissionIssuePopup.Address.Open()!.SetMissionInfo(new() { toyMissionInfo = info }, null);
    }
}

public sealed class WishTruePage : GamePopupPage
{
    public override string About => "a wish has come true, and its toy reaches the next level";

    protected override void Open() => DMissionCompletePopup.Address.Open()!.SetMissionCompleteInfo(MadeUp.WishComeTrue());
}

public sealed class WishesAllTruePage : GamePopupPage
{
    public override string About => "all wishes of the day have come true";

    protected override void Open() => DMissionToyAllCompletePopup.Address.Open();
}
