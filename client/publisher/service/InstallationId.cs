using Vorna.Engine;

namespace Vorna;

/// <summary>Replaces a phone's device id. It is not a secret and can't be used to sign in.</summary>
public static class InstallationId
{
    private const string Key = "InstallationId";

    public static string Value
    {
        get
        {
            if (!StoredSettings.Has(Key)) StoredSettings.Set(Key, Guid.NewGuid().ToString("N"));
            return StoredSettings.GetText(Key);
        }
    }
}
