using Vorna.Engine;

namespace Vorna;

/// <summary>Takes the place of a phone's device id. It is no secret and signs nobody in.</summary>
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
