namespace Vorna.StandIn;

/// <summary>Caches graph and ranking answers by user and query, for callers that accept an old answer.</summary>
sealed class AnswerCache(LocalSdk sdk, Enum noData)
{
    private const int MaxAnswers = 256;

    private readonly OrderedDictionary<string, Record> _answers = [];

    public (bool IsCache, T Answer) Get<T>(string question, CacheLoadControl policy, Func<T> fetch) where T : Record
    {
        string key = $"{sdk.Auth.GetUserKey()} {question}";
        if (policy is CacheLoadControl.PreferCache or CacheLoadControl.AlwaysCache && _answers.TryGetValue(key, out var kept))
            return (true, Record.Copy((T)kept));
        if (policy == CacheLoadControl.AlwaysCache)
            throw new Refusal(noData, "The cache doesn't have it.");
        var answer = fetch();
        _answers[key] = Record.Copy(answer);
        if (_answers.Count > MaxAnswers)
            _answers.RemoveAt(0);
        return (false, answer);
    }
}
