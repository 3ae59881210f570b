using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Addresses, keys and tokens that are configured per build and kept out of the code. They come from the environment
/// ("VORNA_appSecret"), or else from the optional built-in resource "buildSettings". They must not be logged.
/// </summary>
public static class BuildSettings
{
    private static Dictionary<string, string>? _built;

    /// <summary>Returns an empty string for a missing setting.</summary>
    public static string Get(string name)
    {
        if (Environment.GetEnvironmentVariable("VORNA_" + name) is { Length: > 0 } given)
            return given;
        _built ??= Resources.Find<TextAsset>("buildSettings") is { } text ? JSON.FromJson<Dictionary<string, string>>(text.Text) : [];
        return _built.GetValueOrDefault(name, "");
    }
}
