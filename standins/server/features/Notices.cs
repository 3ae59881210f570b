using Vorna.Protocol;

namespace Vorna.Server;

sealed partial class Player
{
    /// <summary>The day of the latest announcement that has opened by itself.</summary>
    public DateTime LatestNews { get; set; }

    /// <summary>Whether it opens on this visit.</summary>
    public bool IsNewsOpen { get; set; }
}

/// <summary>
/// This week's announcements, as pictures without text: banners for the lobby and the capsule machine, and at most one popup a day.
/// What there is depends on the calendar alone.
/// </summary>
sealed class Notices : Feature
{
    /// <summary>An announcement that opens by itself is followed by the banners of all.</summary>
    public const int PopupsAtOnce = 2;

    /// <summary>New players get no notice popups; they have the guides.</summary>
    private const int PopupsFromLevel = 3;

    private static readonly string[] ThemeNames = ["tin", "wood", "felt", "vinyl"], Collections = ["screws", "wool", "paint"];

    // What is older is no news to a new player, and a day from a wrong clock must not hold back what comes.
    public override void OnNewPlayer(Turn turn) => turn.Player.LatestNews = turn.Player.Day;
    public override void OnClockSet(Turn turn, DateTimeOffset before) => turn.Player.LatestNews = turn.Player.Day;

    /// <summary>
    /// On a day's first visit, opens the oldest announcement that is due, if there is room for its popups. Otherwise it stays due.
    /// </summary>
    public static bool OpenNext(Turn turn, int room)
    {
        var player = turn.Player;
        var (collecting, toys) = PopupDays(player.Week);
        var next = player.LatestNews < collecting ? collecting : toys;
        player.IsNewsOpen = next > player.LatestNews && next <= player.Day && room >= PopupsAtOnce && player.Level >= PopupsFromLevel;
        if (player.IsNewsOpen) player.LatestNews = next;
        return player.IsNewsOpen;
    }

    public override void Describe(Turn turn, PlayerState state)
    {
        var today = Calendar.Today(turn);
        var monday = Calendar.MondayOf(today);
        int week = Calendar.WeekNumber(today);
        if (week < 0) return;

        var popupDays = PopupDays(monday);
        string theme = ThemeNames[Themes.OfWeek(turn)];
        ShowAtCapsule(Add(theme, "toys-of-the-week", monday, days: 7, popupDays.Toys), VORNA_ENUM_CharacterGacha.SELECT, theme);
        Add(Collections[week / 2 % Collections.Length], "collecting", CollectingSince(monday), days: 14, popupDays.Collecting);

        AddCapsule(VORNA_ENUM_CharacterGacha.PICKUP, "pickup", "star-capsule", monday.AddDays(-7 * (week % 4))).showEventDate = true;
        AddCapsule(VORNA_ENUM_CharacterGacha.PREMIUM, "premium", "toy-capsule", monday.AddDays(-7 * (week % 4)));

        var saturday = monday.AddDays(5);
        if (today >= saturday)
            Add("sale", "weekend-sale", saturday, days: 2, popupOn: null);

        VORNA_ST_Notice Add(string name, string helpPage, DateTime first, int days, DateTime? popupOn)
        {
            int order = state.Notices.noticeList.Count + 1;
            var notice = new VORNA_ST_Notice
            {
                no = Calendar.DayNumber(first) * 10L + order,
                displayOrder = order,
                showEventDate = true,
                eventBeginDate = Calendar.StartOf(turn, first).ToUnixTimeSeconds(),
                eventEndDate = Calendar.StartOf(turn, first.AddDays(days)).ToUnixTimeSeconds() - 1,
                showPopup = popupOn == turn.Player.LatestNews && turn.Player is { IsNewsOpen: true, IsFirstVisitToday: true },
                popupUrl = PictureAddress(turn, "popup-" + name),
                showBanner = true,
                bannerUrl = PictureAddress(turn, "banner-" + name),
                linkUrl = helpPage,
                gachaUrl = "",
                gachaType = (int)VORNA_ENUM_CharacterGacha.NONE,
            };
            state.Notices.noticeList.Add(notice);
            return notice;
        }

        VORNA_ST_Notice AddCapsule(VORNA_ENUM_CharacterGacha kind, string name, string helpPage, DateTime first)
        {
            var notice = Add(name, helpPage, first, days: 28, popupOn: null);
            (notice.showBanner, notice.bannerUrl, notice.showEventDate) = (false, "", false);
            ShowAtCapsule(notice, kind, name);
            return notice;
        }

        void ShowAtCapsule(VORNA_ST_Notice notice, VORNA_ENUM_CharacterGacha kind, string name) =>
            (notice.showGacha, notice.gachaType, notice.gachaUrl) = (true, (int)kind, PictureAddress(turn, "capsule-" + name));
    }

    private static DateTime CollectingSince(DateTime monday) => monday.AddDays(-7 * (Calendar.WeekNumber(monday) % 2));

    /// <summary>From when on these two announcements open by themselves.</summary>
    private static (DateTime Collecting, DateTime Toys) PopupDays(DateTime monday) =>
        (CollectingSince(monday).AddDays(1), monday.AddDays(2));

    /// <summary>The URL of a picture that is listed in content/drawings/served.</summary>
    public static string PictureAddress(Turn turn, string name) => $"{turn.Options.ContentAddress()}/pictures/{name}.png";
}
