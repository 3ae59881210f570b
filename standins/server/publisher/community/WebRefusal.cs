namespace Vorna.Server;

/// <summary>Ends a <see cref="WebCall"/> with an error record.</summary>
sealed class WebRefusal(string code, string message) : Exception(message)
{
    public string Code => code;

    public static WebRefusal NotFound(string what) => new("NOT_FOUND", $"There is no such {what}.");

    public static WebRefusal Unserved() => NotFound("operation");

    /// <returns><see cref="WebCall.Done"/>, if <paramref name="isFound"/>; otherwise throws.</returns>
    public static string RequireFound(bool isFound, string what) => isFound ? WebCall.Done : throw NotFound(what);

    public static void Require(bool isAllowed, string why)
    {
        if (!isAllowed) throw new WebRefusal("REFUSED", why);
    }
}
