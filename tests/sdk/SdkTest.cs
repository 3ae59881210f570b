using Vorna.Engine;
using Vorna.Sdk;
using Vorna.Server;
using Vorna.StandIn;

namespace Vorna.Tests;

/// <summary>The wrapper over the stand-in, with the real account service. No test may use a stale address unless it says so.</summary>
public abstract class SdkTest : ServerTest
{
    protected const string FiveLanguages = "Toys おもちゃ 장난감 玩具 ของเล่น 🧸";

    private int _staleUses = Objects.StaleUses;

    protected SdkTest() => Server = Serve();

    protected LocalServer Server { get; }
    protected LocalSdk StandIn { get; private set; } = null!;

    /// <summary>The pages that were shown, and what the player does with the next one.</summary>
    protected List<PublisherPage> Pages { get; } = [];
    protected Func<PublisherPage, int?> Choose { get; set; } = page => page.UnattendedChoice;

    protected static OsprellSDK Core => OsprellSDK.getInstance()!;
    protected static AuthManager Auth => AuthManager.getInstance()!;

    protected static T Service<T>() where T : Service, IService<T> => ServiceManager.getInstance()!.getService<T>()!;

    /// <summary>Starts the stand-in like a new process, on the installation of this name.</summary>
    protected void Start(string installation = "home", Func<StandInOptions, StandInOptions>? change = null)
    {
        StandIn?.Dispose();
        var options = new StandInOptions(Path.Combine(Data, installation), Task.FromResult(LocalServices.AddressesOf(Server)))
        {
            Time = Time,
            OnBusy = isBusy => (isBusy ? Work.Begin : (Action)Work.End)(),
            Show = page =>
            {
                Pages.Add(page);
                return Task.FromResult(Choose(page));
            },
        };
        StandIn = LocalSdk.Start(change?.Invoke(options) ?? options);
        using var configuration = new OsprellConfiguration("TEST");
        Assert.Equal(0, Code(tell => Core.initialize(configuration, (_, _, error) => tell(error), true)));
    }

    protected static int SignIn(AuthProvider provider) => Code(tell => Auth.signIn(provider, (_, error) => tell(error), true));

    protected static int Refresh() => Code(tell => Auth.refresh((_, error) => tell(error), true));

    /// <summary>The error code of the call's single answer; 0 for success.</summary>
    protected static int Code(Action<Action<Error?>> call) => Answer(call)?.getCode() ?? 0;

    protected static T Answer<T>(Action<Action<T>> call)
    {
        var answers = new List<T>();
        call(answers.Add);
        Assert.Empty(answers);
        Loop.Advance(4);
        return Assert.Single(answers);
    }

    protected static void Collect()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }

    protected void ExpectStaleUses()
    {
        Assert.NotEqual(_staleUses, Objects.StaleUses);
        _staleUses = Objects.StaleUses;
    }

    public override void Dispose()
    {
        StandIn?.Dispose();
        base.Dispose();
        Assert.Equal(_staleUses, Objects.StaleUses);
    }
}
