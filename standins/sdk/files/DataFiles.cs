using Translated = System.Collections.Generic.Dictionary<string, string>;

namespace Vorna.StandIn;

/// <summary>The data that a publisher would keep on its servers. Each file is read on first use.</summary>
sealed class DataFiles(string folder)
{
    public Dictionary<string, Translated> Texts => field ??= Read<Dictionary<string, Translated>>("texts");
    public Notice[] Notices => field ??= Read<Notice[]>("notices");
    public Banner[] Banners => field ??= Read<Banner[]>("banners");
    public Board[] Boards => field ??= Read<Board[]>("boards");
    public Document[] Documents => field ??= Read<Document[]>("documents");
    public Product[] Products => field ??= Read<Product[]>("products");
    public Person[] People => field ??= Read<Person[]>("people");

    private T Read<T>(string name) => Json.Read<T>(File.ReadAllText(Path.Combine(folder, name + ".json")));
}

/// <param name="Switch">The notice appears only while this switch is on.</param>
/// <param name="Link">A link that begins with a slash is a page of the account service.</param>
/// <param name="Open">Seconds since 1970, like <paramref name="Close"/>.</param>
sealed record Notice(long Id, NotificationInfoType Type, Translated Title, Translated Content, Switch? Switch = null, string Link = "",
    NotificationInfoStatus Status = NotificationInfoStatus.StatusOpened, long Open = 0, long Close = long.MaxValue);

sealed record Banner(long Id, string ViewId, Translated Title, Translated Description, string Background, string Ink, int Weight);

sealed record Board(string Id, VXNoticeServiceBoardCategory Category, Translated Title, Translated Text, string Link = "");

sealed record Document(long Id, NewDocumentCountWithCategoryCategory Category, long Registered, Translated Title, Translated Content);

/// <param name="Id">Without the prefix of a platform.</param>
sealed record Product(string Id, string Currency, string Price, string StoreLocation);

enum Role { Account, Friend, FriendWhoDoesNotPlay }

/// <summary>A messenger user: an account to sign in with, or a friend of every such account.</summary>
sealed record Person(string ProviderKey, string Name, Role Role, Dictionary<string, double>? Scores = null, string PictureUrl = "")
{
    public string UserKey => Role == Role.Friend ? "friend-" + ProviderKey : "";
}
