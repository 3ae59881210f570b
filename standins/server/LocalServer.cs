using System.Net;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Vorna.Server;

/// <summary>The game server, the content server and the publisher's services, reachable from this machine only.</summary>
public sealed class LocalServer : IDisposable
{
    private const string GamePath = "/v1_0", ContentPath = "/content", AccountsPath = "/accounts", PublisherPath = "/publisher";

    private readonly KestrelServer _web;
    private readonly GameServer _game;
    private readonly CancellationTokenSource _closing = new();

    private LocalServer(string folder, ServerOptions options)
    {
        _game = new GameServer(folder, options with { ContentAddress = () => ContentAddress! });
        Faults = new Faults(options.Faults);
        var requests = new GameRequests(_game, Faults);
        var accounts = new AccountPages(_game.Accounts);
        var publisher = new PublisherPages(_game.Accounts, options.Time, _closing.Token);
        var store = new StoreEndpoint(_game, options.StoreKey);
        var content = new ContentFiles(options.Content);

        var settings = new KestrelServerOptions { AddServerHeader = false };
        settings.Limits.MaxRequestBodySize = RequestReader.LargestBody;
        ListenOptions? place = null;
        settings.Listen(IPAddress.Loopback, options.Port, listening => place = listening);
        // Kestrel alone, without a host around it: it starts at once and leaves the process's signals to the game.
        _web = new KestrelServer(Options.Create(settings),
            new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance),
            NullLoggerFactory.Instance);
        var pages = new Pages(context =>
            // Guards against DNS rebinding: a web page could point its own host name at this machine.
            context.Request.Host.Host is not ("127.0.0.1" or "localhost") ? NotFound(context)
            : context.Request.Path.StartsWithSegments(GamePath, out var name) ? requests.Answer(context, name.Value!.TrimStart('/'))
            : context.Request.Path.StartsWithSegments(ContentPath, out var file) ? content.Answer(context, file)
            : context.Request.Path.StartsWithSegments(AccountsPath, out var page) ? accounts.Answer(context, page.Value!)
            : context.Request.Path.StartsWithSegments(PublisherPath, out var service) ? publisher.Answer(context, service.Value!)
            : context.Request.Path == StoreEndpoint.Path ? store.Answer(context)
            : NotFound(context));
        try
        {
            _web.StartAsync(pages, CancellationToken.None).GetAwaiter().GetResult();
        }
        catch
        {
            Dispose();   // closes the database
            throw;
        }

        string address = "http://" + place!.IPEndPoint;
        GameAddress = address + GamePath;
        ContentAddress = address + ContentPath;
    }

    /// <summary>The address for DNetworkClient.Initialize.</summary>
    public string GameAddress { get; }

    /// <summary>The base URL of the platform folders, each with its versions.json and bundles.</summary>
    public string ContentAddress { get; }

    public AccountService Accounts => _game.Accounts;

    /// <summary>Where the SDK's stand-in signs in, given the address of a game server like this one.</summary>
    public static string AccountsAddress(string gameAddress) => new Uri(gameAddress).GetLeftPart(UriPartial.Authority) + AccountsPath;

    /// <summary>Simulated failures, which can be switched on and off while the server runs.</summary>
    public Faults Faults { get; }

    /// <param name="folder">The folder of the player database.</param>
    /// <exception cref="IOException">The port is taken.</exception>
    public static LocalServer Start(string folder, ServerOptions? options = null) => new(folder, options ?? new ServerOptions());

    public void Dispose()
    {
        _closing.Cancel();
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        _web.StopAsync(timeout.Token).GetAwaiter().GetResult();
        _web.Dispose();
        _game.Dispose();
    }

    private static Task NotFound(HttpContext context)
    {
        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }
}
