using Vorna.Engine;
using Vorna.Sdk;
using Vorna.StandIn;

namespace Vorna;

/// <summary>Connects the SDK's wrapper to the real libraries or to the stand-in, at the program's start.</summary>
public static class SdkLibraries
{
    /// <summary>False when the setting "nativeSource" is "system": then the real libraries are in the folder "native".</summary>
    public static bool AreStandIn => BuildSettings.Get("nativeSource") != "system";

    /// <summary>Call it before the first SDK call. The stand-in's records and lists work from here on.</summary>
    public static void Choose()
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "native");
        NativeSource.Choose(AreStandIn ? new NativeSource(Exports.Load, Exports.Find) : NativeSource.InFolder(folder));
        GameInfo.ChannelId = BuildSettings.Get("channelId");
        GameInfo.AndroidPackageName = BuildSettings.Get("androidPackageName");
        GameInfo.OrvuServerDomain = BuildSettings.Get("orvuServerDomain");
        GameInfo.OrvuStabilityKey = BuildSettings.Get("orvuStabilityKey");
        GameInfo.GcmProjectNumber = BuildSettings.Get("gcmProjectNumber");
        GameInfo.KovetConsumerKey = BuildSettings.Get("kovetConsumerKey");
        GameInfo.KovetConsumerSecret = BuildSettings.Get("kovetConsumerSecret");
    }

    /// <summary>Starts the stand-in's services, with the simulated failures in the comma-separated setting "sdkTrouble".</summary>
    /// <param name="isAttended">False answers the publisher's screens without showing them.</param>
    public static LocalSdk StartStandIn(Task<ServerAddresses> servers, bool isAttended, string? storeKey = null)
    {
        var secrets = new SecretBox(Storage.DataFolder);
        var sdk = LocalSdk.Start(new StandInOptions(Path.Combine(Storage.DataFolder, "publisher"), servers)
        {
            Show = page => isAttended ? PublisherScreen.Show(page) : Task.FromResult(page.UnattendedChoice),
            OpenLink = link => MainThread.Post(() => Device.OpenLink(link)),
            OnBusy = CountAsWork,
            Language = () => Typefaces.Language,
            FormerGuestSecret = FormerGuestSecret(secrets),
            Seal = secrets.Seal,
            Unseal = secrets.Unseal,
            StoreKey = storeKey,
            Time = Streams.Time,
        });
        foreach (string trouble in BuildSettings.Get("sdkTrouble").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            try { sdk.Troubles.Set(trouble.Trim()); }
            catch (ArgumentException error) { Log.Warning(error.Message); }
        }
        return sdk;
    }

    // Before there were accounts, players were identified by a device id that was stored unencrypted.
    private static string FormerGuestSecret(SecretBox secrets)
    {
        const string clear = "DeviceId", encrypted = "FormerGuest";
        if (StoredSettings.Has(clear))
        {
            StoredSettings.Set(encrypted, secrets.Seal(StoredSettings.GetText(clear)));
            StoredSettings.Remove(clear);
        }
        return secrets.Unseal(StoredSettings.GetText(encrypted)) ?? "";
    }

    private static void CountAsWork(bool isBusy)
    {
        if (isBusy) Work.Begin();
        else Work.End();
    }
}
