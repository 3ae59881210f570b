using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>
/// This week's announcements, as pictures without text: banners for the lobby and the capsule machine, and at most one popup a day.
/// They depend on the calendar alone.
/// </summary>
sealed class Notices : Feature
{
    /// <summary>New players get no notice popups; they have the guides.</summary>
    private const int PopupsFromLevel = 3;

    private static readonly string[] ThemeNames = ["tin", "wood", "felt", "vinyl"], Collections = ["screws", "wool", "paint"];

    public override void Describe(Turn turn, PlayerState state)
    {
        var today = Calendar.Today(turn);
        var monday = Calendar.MondayOf(today);
        int week = Calendar.WeekNumber(today);
        if (week < 0) return;

        string theme = ThemeNames[Themes.OfWeek(turn)];
        ShowAtCapsule(Add(theme, "toys-of-the-week", monday, days: 7, popupOn: monday.AddDays(2)), VORNA_ENUM_CharacterGacha.SELECT, theme);

        var collectingSince = monday.AddDays(-7 * (week % 2));
        Add(Collections[week / 2 % Collections.Length], "collecting", collectingSince, days: 14, popupOn: collectingSince.AddDays(1));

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
                showPopup = today == popupOn && turn.Player.IsFirstVisitToday && turn.Player.Level >= PopupsFromLevel,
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

    /// <summary>The URL of a picture that is listed in content/drawings/served.</summary>
    public static string PictureAddress(Turn turn, string name) => $"{turn.Options.ContentAddress()}/pictures/{name}.png";
}
