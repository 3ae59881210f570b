/*
 * Serves the board from memory: the first Answer finds an article by the call's path, and the
 * second reads or changes what users have left on it, according to the rest of the path. Grades,
 * reactions and likes are kept by user key, so a user counts once in each. The Describe methods
 * build the records as the asking user sees them. Nothing here locks: Community holds its lock
 * until the answer is serialized, and the lazy lists rely on that.
 */
namespace Vorna.Server;

/// <summary>One board. Its articles are fixed, since no operation writes one; users grade them, react and comment.</summary>
sealed class CommunityBoard
{
    private sealed record Article(string Id, string Title, string Body)
    {
        public readonly Dictionary<string, int> Grades = [];
        public readonly Dictionary<string, string> Reactions = [];
        public readonly List<Comment> Comments = [];
        public int Views;
    }

    private sealed record Comment(string Id, string UserKey, string Body, long CreatedAt, HashSet<string> Likes);

    private const string BoardId = "workshop";

    /// <summary>
    /// The order matters: lists follow it, and a search with several hits or a tie in views goes to
    /// the earlier article.
    /// </summary>
    private readonly Article[] _articles =
    [
        new("1", "The workshop is open", "Come in and meet the toys."),
        new("2", "Longer combos", "Look for the next merge while the machine swallows."),
    ];

    /// <summary>
    /// A list begins at startArticleId, or at the first article if none is named; an unknown id
    /// skips everything and gives an empty list. An empty keyword is contained in every title and
    /// so finds the first article. Paths below an article match with any method, so an unknown
    /// article is refused before the operation is looked at.
    /// </summary>
    public object Answer(WebCall call) => (call.Method, call.Path) switch
    {
        ("GET", ["boards", BoardId, "articles"]) => _articles
            .SkipWhile(article => call.Text("startArticleId") is { Length: > 0 } first && article.Id != first)
            .Take(call.Limit)
            .Select(article => Describe(article, call)),
        (_, ["boards", BoardId, "articles", var id, .. var rest]) => Answer(call, rest, Find(article => article.Id == id)),
        ("GET", ["search"]) =>
            Describe(Find(article => article.Title.Contains(call.Text("keyword"), StringComparison.OrdinalIgnoreCase)), call),
        ("GET", ["coordination", _]) =>
            _articles.Select(article => new { itemId = article.Id, score = article.Views }).MaxBy(entry => entry.score)!,
        _ => throw WebRefusal.Unserved(),
    };

    /// <summary>
    /// A missing grade reads as 0. So does the mean without grades, since DefaultIfEmpty supplies
    /// the one value that Average needs to not throw. Math.Round takes halves to the even number:
    /// grades 4 and 5 average 4.5 and give 4. A comment is deleted only if both its id and its
    /// author match.
    /// </summary>
    private static object Answer(WebCall call, string[] path, Article article) => (call.Method, path) switch
    {
        ("GET", []) => Read(article, call),
        ("GET", ["grade"]) => new { grade = article.Grades.GetValueOrDefault(call.UserKey) },
        ("POST", ["grade"]) => new { result = Note(article.Grades, call.UserKey, call.Number("grade")) },
        ("GET", ["grade", "mean"]) => new { grade = (int)Math.Round(article.Grades.Values.DefaultIfEmpty().Average()) },
        ("POST", ["emoticons", var emotion]) => Note(article.Reactions, call.UserKey, emotion),
        ("DELETE", ["emoticons"]) => WebRefusal.RequireFound(article.Reactions.Remove(call.UserKey), "reaction"),
        ("GET", ["comments"]) => call.Page(article.Comments).Select(comment => Describe(comment, call)),
        ("POST", ["comments"]) => Write(article, call),
        ("DELETE", ["comments", var id]) =>
            WebRefusal.RequireFound(article.Comments.RemoveAll(own => own.Id == id && own.UserKey == call.UserKey) > 0, "comment of yours"),
        ("POST", ["comments", var id, "like"]) => Like(article.Comments.Find(comment => comment.Id == id), call.UserKey),
        _ => throw WebRefusal.Unserved(),
    };

    private Article Find(Predicate<Article> isWanted) => Array.Find(_articles, isWanted) ?? throw WebRefusal.NotFound("article");

    private static object Read(Article article, WebCall call)
    {
        // Counted before describing, so the answer includes this very view. Lists and searches
        // leave the count alone.
        if (call.Flag("isCountUp")) article.Views++;
        return Describe(article, call);
    }

    private static string Note<T>(Dictionary<string, T> opinions, string userKey, T opinion)
    {
        // Replaces the user's earlier opinion: grading 3 and then 5 leaves only the 5 in the mean.
        opinions[userKey] = opinion;
        return WebCall.Done;
    }

    private static object Write(Article article, WebCall call)
    {
        var comment = new Comment($"{Guid.NewGuid():N}", call.UserKey, call.Text("body"), call.Now, []);
        article.Comments.Add(comment);
        return new { commentId = comment.Id };
    }

    private static string Like(Comment? comment, string userKey)
    {
        // A missing comment is passed over here and refused on the next line. The set ignores a
        // second like from the same user.
        comment?.Likes.Add(userKey);
        return WebRefusal.RequireFound(comment != null, "comment");
    }

    private static object Describe(Article article, WebCall call) => new
    {
        article.Id,
        BoardId,
        article.Title,
        article.Body,
        emoticonId = article.Reactions.GetValueOrDefault(call.UserKey),
        viewCount = article.Views,
        commentCount = article.Comments.Count,
    };

    private static object Describe(Comment comment, WebCall call) => new
    {
        comment.Id,
        comment.UserKey,
        comment.Body,
        comment.CreatedAt,
        isLiked = comment.Likes.Contains(call.UserKey),
        likeCount = comment.Likes.Count,
    };
}
