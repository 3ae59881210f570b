namespace Vorna.StandIn;

/// <summary>
/// The stand-in for the publisher's six libraries. The game reaches it only through <see cref="Exports"/>. Records and lists work at
/// any time; the services exist from <see cref="Start"/> until it is disposed.
/// </summary>
public sealed class LocalSdk : IDisposable
{
    private LocalSdk(StandInOptions options)
    {
        Options = options;
        Files = new StateFolder(options);
        Data = new DataFiles(options.DataFolder);
        Worker = new Worker(Troubles, options.OnBusy);
        Core = new OsprellSDK(this);
        Auth = new AuthManager(this);
        Network = new NetworkManager(this);
        Graph = new FriendsGraph(this);
        Services = new ServiceManager(this);
        Task.Run(() => WarmUp.Run(Data));
    }

    public Troubles Troubles { get; } = new();

    internal static LocalSdk? Current { get; private set; }

    internal StandInOptions Options { get; }
    internal StateFolder Files { get; }
    internal DataFiles Data { get; }
    internal Worker Worker { get; }
    internal LocalWeb Web { get; } = new();
    internal OsprellSDK Core { get; }
    internal AuthManager Auth { get; }
    internal NetworkManager Network { get; }
    internal FriendsGraph Graph { get; }
    internal ServiceManager Services { get; }
    internal DateTimeOffset Now => Options.Time.GetUtcNow();

    /// <exception cref="InvalidOperationException">One is running already.</exception>
    public static LocalSdk Start(StandInOptions options)
    {
        lock (Objects.Gate)
            return Current = Current == null ? new LocalSdk(options) : throw new InvalidOperationException("The SDK runs already.");
    }

    /// <summary>Pending operations are never answered.</summary>
    public void Dispose()
    {
        lock (Objects.Gate)
        {
            if (Current != this) return;
            Services.Analytics.FlushAllEvents();
            Objects.ReleaseServices();
            Current = null;
        }
        Worker.Dispose();
        Web.Dispose();
    }

    /// <summary>Translates into the language of the SDK's screens, falling back to English.</summary>
    internal string Translate(Dictionary<string, string> translations) =>
        translations.GetValueOrDefault(Core.GetUILanguageByCode()) ?? translations["en"];

    internal string Translate(string key) => Translate(Data.Texts[key]);

    internal Task<int?> Show(PageKind kind, string title, string text, params IReadOnlyList<string> choices) =>
        Options.Show(new PublisherPage(kind, title, text, choices, Translate("note")));
}
