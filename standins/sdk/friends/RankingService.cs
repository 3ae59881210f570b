/*
 * Stores posted scores in a file and answers ranking queries from them and the fixed scores in
 * Sdk.Data.People. Queries go through the answer cache: Scores selects factor and period, Ranked
 * orders and numbers the result, and List cuts out the page. Writes build a new list and pass it
 * to Save, which replaces the list in memory only after the file has been stored. Failures reach
 * the caller as a Refusal with an error code.
 */
namespace Vorna.StandIn;

sealed record PostedScore(string Factor, string UserKey, string Name, double Value, string Description, DateTimeOffset Time);

/// <summary>
/// Keeps each player's best score of a week, from Monday in UTC; the friends' fixed scores count in every week. Any factor can be
/// posted to. Of equal scores, the earlier ranks higher (EIHR), or they share a rank (SSSR).
/// </summary>
sealed class RankingService(LocalSdk sdk) : Service(sdk, ServiceType.ServiceRanking)
{
    public const int RANKING_OFFSET_MIN = 0, RANKING_LIMIT_MAX = 100;

    private const string FileName = "scores.json";

    private readonly AnswerCache _cache = new(sdk, RankingAPIError.RankingScoreNotContainedError);
    private List<PostedScore>? _posted;

    /// <summary>
    /// Read from the file at the first use and kept from then on; with nothing to load it starts
    /// empty.
    /// </summary>
    private List<PostedScore> Posted => _posted ??= Sdk.Files.Load<List<PostedScore>>(FileName) ?? [];

    private Session Me => Sdk.Auth.RequireSession(RankingServiceRankingServiceErrors.InvalidCredentialError);

    public void UpdateScore(string factor, double scoreValue, string description = "", bool forceUpdate = false)
    {
        var old = Posted.Find(score => IsMine(score, factor) && WeekOf(score.Time) == WeekOf(Sdk.Now));
        if (factor == "" || !double.IsFinite(scoreValue))
            throw new Refusal(RankingServiceRankingServiceErrors.InvalidParameterError, "A score needs a factor and a finite value.");
        // An equal score doesn't replace the old one, which keeps its earlier time and so its
        // place among ties. With 50 stored, 50 is ignored and 51 is saved; forceUpdate lets even
        // 40 replace it. Without an old score the comparison with null is false, so the first
        // score of a week is saved.
        if (!forceUpdate && old?.Value >= scoreValue) return;
        string name = Sdk.Graph.ProfileOf(Me, withProvider: false).DisplayName;
        // Drops only this week's score, so that those of earlier weeks remain for PREV and ALL. If
        // old is null, nothing is dropped.
        Save([.. Posted.Where(score => score != old), new(factor, Me.UserKey, name, scoreValue, description, Sdk.Now)]);
    }

    public void RemoveScore(string factor)
    {
        // IsMine asks for the session too, but doesn't run while no scores are posted. This call
        // reports a missing session even then, ahead of the missing score.
        Sdk.Auth.RequireSession(RankingServiceRankingServiceErrors.InvalidCredentialError);
        if (!Posted.Any(score => IsMine(score, factor)))
            throw new Refusal(RankingAPIError.RankingScoreNotContainedError, "There is no score to remove.");
        // Removes the player's scores for this factor from all weeks, not just the current one.
        Save([.. Posted.Where(score => !IsMine(score, factor))]);
    }

    public (bool, ScoreList) GetMyScores(string factor, RankingPeriodType period = default, CacheLoadControl policy = default)
    {
        string me = Me.UserKey;
        // Ranks everybody before picking out the player, so that Rank is the place among all.
        // Filtering first would make it 1.
        return _cache.Get($"mine {factor} {period}", policy,
            () => ScoreList.Of(Ranked(Scores(factor, period), RankingMode.EIHR).Where(score => score.UserKey == me)));
    }

    public (bool, ScoresResponse) GetScoresByUserKeys(string factor, StringList userKeys, RankingPeriodType period = default,
        bool includeMyScore = true, RankingMode mode = default, CacheLoadControl policy = default)
    {
        if (userKeys.Size() == 0)
            throw new Refusal(RankingAPIError.RankingUserKeysNotContainedError, "No user keys were given.");
        // Uses the first page at its largest size: if more than 100 users have a score, the best
        // 100 are returned and Total still counts all.
        return List(new(factor, 0, RANKING_LIMIT_MAX, period, includeMyScore, mode), [.. userKeys], policy);
    }

    public (bool, ScoresResponse) GetFriendsScores(string factor, int offset, int limit, RankingPeriodType period = default,
        bool includeMyScore = true, RankingMode mode = default, CacheLoadControl policy = default)
    {
        // With another provider the list of friends is empty, not null, so List returns at most
        // the player's own score rather than everybody's.
        var friends = Sdk.Data.People.Where(person => person.Role == Role.Friend && Me.Provider == AuthProvider.AuthProviderQUIB);
        return List(new(factor, offset, limit, period, includeMyScore, mode), [.. friends.Select(friend => friend.UserKey)], policy);
    }

    public (bool, ScoresResponse) GetTopScores(string factor, int offset, int limit, RankingPeriodType period = default,
        bool includeMyScore = true, CacheLoadControl policy = default) =>
        List(new(factor, offset, limit, period, includeMyScore, RankingMode.EIHR), null, policy);

    /// <summary>
    /// Also serves as the cache key in List: a record's text contains all its properties, so
    /// listings that differ in any of them get separate answers.
    /// </summary>
    private sealed record Listing(string Factor, int Offset, int Limit, RankingPeriodType Period, bool IncludesMe, RankingMode Mode);

    /// <param name="userKeys">Null for everybody.</param>
    private (bool, ScoresResponse) List(Listing listing, string[]? userKeys, CacheLoadControl policy)
    {
        string me = Me.UserKey;
        if (listing.Offset < RANKING_OFFSET_MIN || listing.Limit is < 1 or > RANKING_LIMIT_MAX)
            throw new Refusal(RankingServiceRankingServiceErrors.InvalidParameterError, "The offset or the limit is out of range.");
        // With userKeys null, the left side is null, which differs from false, so everybody is
        // listed. An empty array lists nobody but, if wanted, the player.
        bool IsListed(PostedScore score) => userKeys?.Contains(score.UserKey) != false || (listing.IncludesMe && score.UserKey == me);

        return _cache.Get($"{listing} {string.Join(' ', userKeys ?? ["*"])}", policy, () =>
        {
            // Filters before ranking and ranks before paging. Ranks therefore count only listed
            // players, and by EIHR a page at offset 10 starts with rank 11. Score and Total come
            // from the whole list, so the player's score is found even if it's on another page.
            var all = Ranked(Scores(listing.Factor, listing.Period).Where(IsListed), listing.Mode);
            var page = ScoreList.Of(all.Skip(listing.Offset).Take(listing.Limit));
            return new ScoresResponse
            {
                Offset = listing.Offset,
                Limit = listing.Limit,
                Count = page.Count(),
                Total = all.Count,
                ScoreVec = page,
                Score = listing.IncludesMe ? all.Find(score => score.UserKey == me) : null,
            };
        });
    }

    private IEnumerable<PostedScore> Scores(string factor, RankingPeriodType period)
    {
        // Fixed scores get the start of the chosen week as their time. They thus pass the week
        // filter below, and rank above an equal score posted later in that week.
        var week = WeekOf(Sdk.Now).AddDays(period == RankingPeriodType.PREV ? -7 : 0);
        var scores = Posted.Where(score => score.Factor == factor).Concat(Sdk.Data.People
            .Where(person => person.Scores?.ContainsKey(factor) == true)
            .Select(person => new PostedScore(factor, person.UserKey, person.Name, person.Scores![factor], "", week))).ToList();
        // Tested before the period filter: a factor with scores in other weeks only gives an empty
        // ranking, not a refusal.
        if (scores.Count == 0)
            throw new Refusal(RankingAPIError.RankingFactorNotExistsError, $"There is no ranking {factor}.");
        return scores.Where(score => period == RankingPeriodType.ALL || WeekOf(score.Time) == week);
    }

    private static List<Score> Ranked(IEnumerable<PostedScore> scores, RankingMode mode)
    {
        // The sort has to come first, because DistinctBy keeps the first score it meets for each
        // user. Someone with 80 and 95 in different weeks is left with 95.
        var best = scores.OrderByDescending(score => score.Value).ThenBy(score => score.Time).DistinctBy(score => score.UserKey).ToList();
        // For the values 90, 80, 80, 70, SSSR gives the ranks 1, 2, 2, 4, as FindIndex stops at
        // the first equal value; otherwise the place counts, giving 1, 2, 3, 4.
        return [.. best.Select((score, place) => new Score
        {
            FactorID = score.Factor,
            UserKey = score.UserKey,
            DisplayName = score.Name,
            ScoreValue = score.Value,
            Description = score.Description,
            UpdatedTime = $"{score.Time:yyyy-MM-ddTHH:mm:ssZ}",
            Rank = 1 + (mode == RankingMode.SSSR ? best.FindIndex(other => other.Value == score.Value) : place),
        })];
    }

    /// <summary>
    /// Midnight UTC of the week's Monday. DayOfWeek starts with Sunday as 0, so Monday goes back (1
    /// + 6) % 7 = 0 days and Sunday (0 + 6) % 7 = 6.
    /// </summary>
    private static DateTimeOffset WeekOf(DateTimeOffset time) =>
        new(time.UtcDateTime.Date.AddDays(-(((int)time.UtcDateTime.DayOfWeek + 6) % 7)), TimeSpan.Zero);

    private bool IsMine(PostedScore score, string factor) => score.Factor == factor && score.UserKey == Me.UserKey;

    private void Save(List<PostedScore> scores)
    {
        if (!Sdk.Files.Save(FileName, scores))
            throw new Refusal(ApiError.ServerInternalError, "The scores couldn't be stored.");
        Trace($"keeps {scores.Count} scores");
        // Set only after the file is stored, so a refusal leaves the earlier list in use. This
        // works because callers pass a new list and never alter Posted itself.
        _posted = scores;
    }
}
