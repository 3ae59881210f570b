using static Vorna.StandIn.NotificationInfoType;

namespace Vorna.StandIn;

/// <summary>The publisher's notices and its three boards.</summary>
sealed class VXNoticeService(LocalSdk sdk) : Service(sdk, ServiceType.ServiceOzu)
{
    private const string FileName = "read-notices.json";

    private readonly List<string> _validHosts = [];
    private List<Notice> _fetched = [];

    private HashSet<long> Read => field ??= Sdk.Files.Load<HashSet<long>>(FileName) ?? [];

    public new string ModuleVersion() => Service.ModuleVersion();

    public bool IsWhiteListUser() => Sdk.Troubles.IsOn(Switch.WhiteList);

    public void AddValidUserHosts(StringList hostList) => _validHosts.AddRange(hostList);

    public void MarkNotificationRead(long notificationId, bool willShowNoticeLater = false)
    {
        if (willShowNoticeLater ? Read.Remove(notificationId) : Read.Add(notificationId))
            Sdk.Files.Save(FileName, Read);
    }

    public NotificationPayload GetNotice(bool isRequestToServer) => GetNotice(isRequestToServer, Enum.GetValues<VXNoticeServiceType>());

    public NotificationPayload GetNotice(bool isRequestToServer, VXNoticeServiceType[] noticeTypeList)
    {
        RequireInitialized();
        var before = _fetched;
        if (isRequestToServer)
            _fetched = [.. Sdk.Data.Notices.Where(IsPublished)];
        // Forced updates and maintenance stay even when marked as read.
        var notices = _fetched.Where(notice => noticeTypeList.Contains((VXNoticeServiceType)notice.Type))
            .Where(notice => notice.Type is TypeForceupdate or TypeMaintenance || !Read.Contains(notice.Id)).ToList();
        Trace($"gives {notices.Count} notices");
        return new NotificationPayload
        {
            NotificationInfoList = NotificationInfoList.Of(notices.Select(InfoOf)),
            AddedNoticesCount = notices.Except(before).Count(),
            IsForceUpdate = _fetched.Any(notice => notice.Type == TypeForceupdate),
            IsMaintenance = _fetched.Any(notice => notice.Type == TypeMaintenance),
            AppInfo = new()
            {
                Version = OsprellSDK.Version,
                MarketAppLink = AbsoluteLink("/update"),
                MarketBrowserLink = AbsoluteLink("/update"),
            },
        };
    }

    public NotificationBannerInfoList GetBanners(string viewId)
    {
        RequireInitialized();
        return NotificationBannerInfoList.Of(Sdk.Data.Banners.Where(banner => banner.ViewId == viewId).Select(
            banner => new NotificationBannerInfo
            {
                NoticeId = banner.Id,
                Type = TypeBanner,
                ViewId = viewId,
                TitleText = Sdk.Translate(banner.Title),
                DescriptionText = Sdk.Translate(banner.Description),
                BackgroundColor = RGBA_8888.Parse(banner.Background),
                TitleColor = RGBA_8888.Parse(banner.Ink),
                DescriptionColor = RGBA_8888.Parse(banner.Ink),
            }));
    }

    /// <summary>Opens the document with this id; without one, or if it doesn't exist, the board's list of documents.</summary>
    public void ShowBoard(VXNoticeServiceBoardCategory category, string documentId, string boardTitle) => Sdk.Worker.Begin(async () =>
    {
        var documents = Sdk.Data.Boards.Where(board => board.Category == category).ToList();
        if ((documents is [var only] ? only : documents.Find(board => board.Id == documentId)) is { } document)
        {
            await ShowDocument(document, boardTitle);
            return;
        }
        string title = boardTitle != "" ? boardTitle : Sdk.Translate(category.ToString());
        while (await Sdk.Show(PageKind.Board, title, "", [.. documents.Select(board => Sdk.Translate(board.Title))]) is { } choice)
            await ShowDocument(documents[choice], "");
    });

    private async Task ShowDocument(Board document, string title)
    {
        string[] choices = MayOpen(document.Link) ? [Sdk.Translate("board.link")] : [];
        if (title == "") title = Sdk.Translate(document.Title);
        if (await Sdk.Show(PageKind.Board, title, Sdk.Translate(document.Text), choices) != null)
            Sdk.Options.OpenLink?.Invoke(document.Link);
    }

    /// <summary>The whole host must match: "example.com.evil.test" and "notexample.com" are not "example.com".</summary>
    private bool MayOpen(string link) =>
        Sdk.Options.OpenLink != null
        && Uri.TryCreate(link, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
        && _validHosts.Concat(Sdk.Core.Configuration.ValidHostsForOzu).Contains(address.Host, StringComparer.OrdinalIgnoreCase);

    private bool IsPublished(Notice notice)
    {
        long now = Sdk.Now.ToUnixTimeSeconds();
        return notice.Open <= now && now < notice.Close && (notice.Switch is not { } needed || Sdk.Troubles.IsOn(needed));
    }

    private NotificationInfo InfoOf(Notice notice) => new()
    {
        NoticeId = notice.Id,
        Revision = 1,
        Type = notice.Type,
        TypeString = notice.Type.ToString()["Type".Length..].ToLowerInvariant(),
        Status = notice.Status,
        Title = Sdk.Translate(notice.Title),
        Content = Sdk.Translate(notice.Content),
        Link = AbsoluteLink(notice.Link),
        Open = notice.Open,
        Close = notice.Close,
    };

    private string AbsoluteLink(string link) => link.StartsWith('/') ? Sdk.Core.Servers.Accounts + link : link;

    private void RequireInitialized()
    {
        if (!Sdk.Core.IsInitialized())
            throw new Refusal(VXNoticeServiceError.VXNoticeInitializedError, "The SDK is not initialised.");
    }
}
