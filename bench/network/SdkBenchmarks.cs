using System.Diagnostics;
using Vorna.Engine;
using Vorna.Sdk;
using Vorna.Server;

namespace Vorna.Bench;

/// <summary>Calls through the wrapper and the native boundary into the stand-in.</summary>
static class SdkBenchmarks
{
    private const int Calls = 10_000;

    // The start comes first: it includes JIT time, so nothing may have used the SDK before.
    public static readonly Benchmark[] All =
    [
        new("what the SDK adds to the start, with its sign-in", 100, "ms", Start),
        new("a returning player waits for the SDK", 6, "frames", FramesOfAReturn),
        new("a plain call of the SDK", 50, "ns", () => Benchmark.Milliseconds(PlainCalls()) * 1e6 / Calls),
        new("garbage of a plain call of the SDK", 0, "B", () => Benchmark.Garbage(PlainCalls())),
    ];

    static Action PlainCalls()
    {
        SdkLibraries.Choose();
        var error = new Error();
        return () =>
        {
            for (int i = 0; i < Calls; i++)
                error.getCode();
        };
    }

    /// <summary>One for each answer: the initialisation, the notices, the refreshed session, and three for push.</summary>
    static double FramesOfAReturn()
    {
        string folder = Directory.CreateTempSubdirectory("vorna").FullName;
        SdkLibraries.Choose();
        long frames = 0;
        using (var server = LocalServer.Start(folder))
        {
            for (int start = 0; start < 2; start++)
            {
                Loop.Open();
                Storage.Use(folder);
                using var local = LocalServices.Beside(server);
                OptionData.IsFirstQuibAuth = false;
                var services = Publisher;
                bool isDone = false;
                services.InitQuibService(() => services.StartQuibService(isAsked =>
                {
                    if (isAsked) services.SignIn(AuthProvider.AuthProviderGuest);
                }, () => isDone = true));
                for (frames = 0; !isDone && frames < 600; frames++) Loop.Advance(1);
                Loop.Close();
            }
        }
        Directory.Delete(folder, recursive: true);
        return frames;
    }

    /// <summary>What the game waits for: the calls themselves, and the two answers.</summary>
    static double Start()
    {
        string folder = Directory.CreateTempSubdirectory("vorna").FullName;
        Loop.Open();
        Storage.Use(folder);
        StoredSettings.GetText("");
        BuildSettings.Get("");
        double cost;
        using (var server = LocalServer.Start(folder))
        {
            // The game pays for its first web request with or without the SDK, so that cost is left out.
            using var web = new HttpClient();
            Task.Run(() => web.PostAsync(server.GameAddress + "/VORNA_REQ_Ping", new StringContent(""))).Wait();

            var clock = Stopwatch.StartNew();
            SdkLibraries.Choose();
            using var local = LocalServices.Beside(server);
            clock.Stop();
            Thread.Sleep(1000);   // the time that the logo shows

            clock.Start();
            using var answered = new SemaphoreSlim(0);
            OsprellSDK.getInstance()!.initialize(new OsprellConfiguration("HVQZ"), (_, _, _) => answered.Release(), false);
            answered.Wait();
            AuthManager.getInstance()!.signIn(AuthProvider.AuthProviderGuest, (_, _) => answered.Release(), false);
            answered.Wait();
            cost = AuthManager.getInstance()!.isAuthorized() ? clock.Elapsed.TotalMilliseconds : double.PositiveInfinity;
        }
        Loop.Close();
        Directory.Delete(folder, recursive: true);
        return cost;
    }
}
