/*
 * Serves banners and paged documents from Sdk.Data, translated by the SDK, and remembers which
 * documents have been listed. GetDocumentList adds the ids of its page to Seen and saves them; the
 * counts and the NewBadge are derived from the same set. Reading counts or banners marks nothing
 * as seen. Each query is refused until the SDK is initialised.
 */
namespace Vorna.StandIn;

/// <summary>Banners and documents for the game's own screens. A document is new until it has been listed once.</summary>
sealed class InGameNoticeService(LocalSdk sdk) : Service(sdk, ServiceType.ServiceInGameNotice)
{
    private const string FileName = "seen-documents.json";
    private const int PageSize = 2;

    /// <summary>
    /// Loaded at the first use, then shared by all queries; it starts empty if nothing can be
    /// loaded.
    /// </summary>
    private HashSet<long> Seen => field ??= Sdk.Files.Load<HashSet<long>>(FileName) ?? [];

    public IGNFetchedInfo FetchInfo()
    {
        // The total is summed from this list, so the two numbers in the answer agree.
        var counts = GetDocumentNewCountList();
        return new IGNFetchedInfo { NewDocumentCountList = counts, AllNewDocumentCount = counts.Sum(count => count.NewCount) };
    }

    public IGNBannerInfoList GetBanners(string viewId)
    {
        RequireInitialized();
        // The heaviest banner comes first. Title and description below share the banner's single
        // ink colour.
        var banners = Sdk.Data.Banners.Where(banner => banner.ViewId == viewId).OrderByDescending(banner => banner.Weight);
        return IGNBannerInfoList.Of(banners.Select(banner => new IGNBannerInfo
        {
            NoticeId = banner.Id,
            ViewId = viewId,
            Weight = banner.Weight,
            TitleText = Sdk.Translate(banner.Title),
            DescriptionText = Sdk.Translate(banner.Description),
            BackgroundColor = IGN_COLOR_RGBA_8888.Of(RGBA_8888.Parse(banner.Background)),
            TitleColor = IGN_COLOR_RGBA_8888.Of(RGBA_8888.Parse(banner.Ink)),
            DescriptionColor = IGN_COLOR_RGBA_8888.Of(RGBA_8888.Parse(banner.Ink)),
        }));
    }

    /// <summary>Newest first. A <paramref name="nextSeq"/> of 0 asks for the first page, and the last page returns 0 as the next.</summary>
    public IGNDocumentList GetDocumentList(long nextSeq, IGNDocumentCategory[]? categories = null)
    {
        // The id in nextSeq is included, as it names the first document of the page. With ids 5 to
        // 1 and two per page, the first call lists 5 and 4 and returns 3, the next lists 3 and 2
        // and returns 1, and the last lists 1 and returns 0.
        var rest = Documents(categories).Where(document => nextSeq <= 0 || document.Id <= nextSeq).ToList();
        var page = new IGNDocumentList
        {
            DocumentList = IGNDocumentContentList.Of(rest.Take(PageSize).Select(ContentOf)),
            NextSeq = rest.ElementAtOrDefault(PageSize)?.Id ?? 0,
        };
        Trace($"lists {page.DocumentList.Size()} documents");
        // Has to follow the building of the page: ContentOf reads Seen for the NewBadge, so
        // marking the documents earlier would remove the badge from their first listing.
        Seen.UnionWith(rest.Take(PageSize).Select(document => document.Id));
        Sdk.Files.Save(FileName, Seen);
        return page;
    }

    /// <summary>
    /// A category whose documents have all been seen is listed with a count of 0, while one without
    /// documents is missing.
    /// </summary>
    public NewDocumentCountWithCategoryList GetDocumentNewCountList(IGNDocumentCategory[]? categories = null) =>
        NewDocumentCountWithCategoryList.Of(Documents(categories).GroupBy(document => document.Category).OrderBy(group => group.Key).Select(
            group => new NewDocumentCountWithCategory
            {
                Category = group.Key,
                CategoryString = group.Key.ToString(),
                NewCount = group.Count(document => !Seen.Contains(document.Id)),
            }));

    /// <param name="categories">Null or empty for all.</param>
    private IEnumerable<Document> Documents(IGNDocumentCategory[]? categories)
    {
        // Runs at the call itself, not when the result is enumerated, since this method is no
        // iterator.
        RequireInitialized();
        return Sdk.Data.Documents
            .Where(document => categories is null or [] || categories.Contains((IGNDocumentCategory)document.Category))
            .OrderByDescending(document => document.Id);
    }

    /// <summary>
    /// The registration time, in Unix seconds, also serves as the update and opening time. Its
    /// formatted date is in UTC: 86400 gives 1970-01-02.
    /// </summary>
    private IGNDocumentContent ContentOf(Document document) => new()
    {
        DocumentId = $"{document.Id}",
        Revision = 1,
        DocumentCategory = document.Category.ToString(),
        Registered = document.Registered,
        Updated = document.Registered,
        Open = document.Registered,
        Close = long.MaxValue,
        FmtRegistered = $"{DateTimeOffset.FromUnixTimeSeconds(document.Registered):yyyy-MM-dd}",
        NewBadge = !Seen.Contains(document.Id),
        Title = Sdk.Translate(document.Title),
        Content = Sdk.Translate(document.Content),
        ListDisplayType = "text",
    };

    private void RequireInitialized()
    {
        if (!Sdk.Core.IsInitialized())
            throw new Refusal(IGNServiceError.IGNInitializedError, "The SDK is not initialised.");
    }
}
