using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace FleetClient.LocalServer;

/// <summary>Everything that the local server offers over HTTP, on the loopback address. Any thread.</summary>
public sealed class LocalWeb : IDisposable
{
    /// <summary>Stands between the server's address and the names of content areas, such as "ResServer3/".</summary>
    public const string ContentPath = "/c1/hotUpdate/";

    internal const string ProxyPath = "/login-proxy/client-bootstrap";
    internal const string LoginPath = "/loginweb/login";

    private readonly WebApplication application;

    /// <param name="port">0 takes a free one.</param>
    public LocalWeb(int port = 0)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options => options.Listen(IPAddress.Loopback, port));
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, OwnersLifetime>();
        builder.Services.AddSingleton(Content);
        builder.Services.AddSingleton(Proxy);
        builder.Services.AddSingleton(Logins);
        builder.Services.AddSingleton(Replays);
        application = builder.Build();
        foreach (var feature in Features.Make<IWebFeature>())
        {
            feature.Map(application);
        }

        Task.Run(() => application.StartAsync()).Wait();
        Address = application.Urls.First();
    }

    /// <summary>Such as "http://127.0.0.1:5000".</summary>
    public string Address { get; }

    /// <summary>Where clients ask first.</summary>
    public string ProxyAddress => Address + ProxyPath;

    public ContentShelf Content { get; } = new();

    public ProxyDesk Proxy { get; } = new();

    public LoginDesk Logins { get; } = new();

    public ReplayShelf Replays { get; } = new();

    public void Dispose() => Task.Run(() => application.DisposeAsync().AsTask()).Wait();

    /// <summary>
    /// The server ends with its owner. By itself it would take Ctrl+C for its own and leave the game running.
    /// </summary>
    private sealed class OwnersLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
