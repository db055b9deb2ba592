using System.Net;
using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>HTTP server on the loopback address: login proxy, login sites, content and replays. Thread-safe.</summary>
public sealed class LocalHttpServer : IDisposable
{
    /// <summary>Part of the URL before the name of a content area, such as "ResServer3/".</summary>
    public const string ContentPath = "/c1/hotUpdate/";

    internal const string ProxyPath = "/login-proxy/client-bootstrap";
    internal const string LoginPath = "/loginweb/login";
    internal const string BattlePath = "/battle";
    internal const string ReplayPath = "/replay/";
    internal const string FleetFightPath = "/fleet-fight/";

    private readonly Socket listener;
    private readonly CancellationTokenSource cancellation = new();

    /// <param name="port">Port to use; 0 for any free one.</param>
    public LocalHttpServer(int port = 0)
    {
        listener = LocalPort.Listen(port);
        Address = $"http://{listener.LocalEndPoint}";
        Task.Run(Accept);
    }

    /// <summary>Base URL, such as "http://127.0.0.1:5000".</summary>
    public string Address { get; }

    /// <summary>URL of the login proxy, which clients contact first.</summary>
    public string ProxyAddress => Address + ProxyPath;

    public ContentServerSettings Content { get; } = new();

    public LoginProxySettings Proxy { get; } = new();

    public LoginSiteSettings Logins { get; } = new();

    public ReplayStore Replays { get; } = new();

    /// <summary>Replays of fights between fleets on maps. Stored separately, because there are many more of them.</summary>
    public ReplayStore FleetFightReplays { get; set; } = new();

    /// <summary>Receives battle reports from other games on this machine.</summary>
    internal Action<BattleNews>? OnBattleEnded { get; set; }

    /// <summary>Closes all connections at once.</summary>
    public void Dispose()
    {
        cancellation.Cancel();
        listener.Dispose();
    }

    private async Task Accept()
    {
        while (!cancellation.IsCancellationRequested)
        {
            try
            {
                var connection =
                    new HttpConnection(await listener.AcceptAsync(cancellation.Token), HandleRequest, cancellation.Token);
                _ = Task.Run(connection.ProcessRequests);
            }
            catch (Exception error)
                when (error is SocketException or ObjectDisposedException or OperationCanceledException)
            {
                // The client has disconnected before it was accepted, or the server is closing.
                await LocalPort.PauseAfterFailure();
            }
        }
    }

    private Task HandleRequest(HttpExchange call) => (call.Method, call.Path) switch
    {
        ("POST", ProxyPath) => LoginProxy.HandleRequest(call, this),
        ("POST", LoginPath) => LoginSite.HandleRequest(call, this),
        ("POST", BattlePath) => SignedRequests.HandleRequest(call, Proxy, ReceiveBattleReport),
        ("GET" or "HEAD", var path) when path.StartsWith(ContentPath, StringComparison.Ordinal) =>
            ContentFiles.Send(call, path[ContentPath.Length..], Content),
        ("GET", var path) when path.StartsWith(ReplayPath, StringComparison.Ordinal) =>
            ReplayFiles.Send(call, path[ReplayPath.Length..], Replays),
        ("GET", var path) when path.StartsWith(FleetFightPath, StringComparison.Ordinal) =>
            ReplayFiles.Send(call, path[FleetFightPath.Length..], FleetFightReplays),
        _ => call.Reply(HttpStatusCode.NotFound, ""),
    };

    private LoginResponseHttpDataFormat<object> ReceiveBattleReport(LoginRequestHttpDataFormat request)
    {
        if (Orv.JsonHelper.FromJson<BattleNews>(request.data) is { } report)
        {
            OnBattleEnded?.Invoke(report);
        }

        return new LoginResponseHttpDataFormat<object>();
    }
}
