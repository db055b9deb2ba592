using System.Net;
using System.Net.Sockets;

namespace FleetClient.LocalServer;

/// <summary>Everything that the local server offers over HTTP, on the loopback address. Any thread.</summary>
public sealed class LocalWeb : IDisposable
{
    /// <summary>Stands between the server's address and the names of content areas, such as "ResServer3/".</summary>
    public const string ContentPath = "/c1/hotUpdate/";

    internal const string ProxyPath = "/login-proxy/client-bootstrap";
    internal const string LoginPath = "/loginweb/login";
    internal const string BattlePath = "/battle";
    internal const string ReplayPath = "/replay/";
    internal const string FleetFightPath = "/fleet-fight/";

    private readonly Socket listener;
    private readonly CancellationTokenSource end = new();

    /// <param name="port">The wanted one; 0 takes a free one.</param>
    public LocalWeb(int port = 0)
    {
        listener = LocalPort.Listen(port);
        Address = $"http://{listener.LocalEndPoint}";
        Task.Run(Accept);
    }

    /// <summary>Such as "http://127.0.0.1:5000".</summary>
    public string Address { get; }

    /// <summary>Where clients ask first.</summary>
    public string ProxyAddress => Address + ProxyPath;

    public ContentServerSettings Content { get; } = new();

    public LoginProxySettings Proxy { get; } = new();

    public LoginSiteSettings Logins { get; } = new();

    public ReplayStore Replays { get; } = new();

    /// <summary>The battles between fleets on maps, which are many more.</summary>
    public ReplayStore FleetFights { get; set; } = new();

    /// <summary>Takes what another game on this machine tells of its battles.</summary>
    internal Action<BattleNews>? HearOfBattle { get; set; }

    /// <summary>Ends all connections at once.</summary>
    public void Dispose()
    {
        end.Cancel();
        listener.Dispose();
    }

    private async Task Accept()
    {
        while (!end.IsCancellationRequested)
        {
            try
            {
                var connection = new HttpConnection(await listener.AcceptAsync(end.Token), Answer, end.Token);
                _ = Task.Run(connection.Serve);
            }
            catch (Exception error)
                when (error is SocketException or ObjectDisposedException or OperationCanceledException)
            {
                // Somebody has gone before it was his turn, or the server ends.
            }
        }
    }

    private Task Answer(WebCall call) => (call.Method, call.Path) switch
    {
        ("POST", ProxyPath) => LoginProxy.Answer(call, this),
        ("POST", LoginPath) => LoginSite.Answer(call, this),
        ("POST", BattlePath) => SignedRequests.Answer(call, Proxy, HearBattle),
        ("GET" or "HEAD", var path) when path.StartsWith(ContentPath, StringComparison.Ordinal) =>
            ContentFiles.Send(call, path[ContentPath.Length..], Content),
        ("GET", var path) when path.StartsWith(ReplayPath, StringComparison.Ordinal) =>
            ReplayFiles.Send(call, path[ReplayPath.Length..], Replays),
        ("GET", var path) when path.StartsWith(FleetFightPath, StringComparison.Ordinal) =>
            ReplayFiles.Send(call, path[FleetFightPath.Length..], FleetFights),
        _ => call.Answer(HttpStatusCode.NotFound, ""),
    };

    private LoginResponseHttpDataFormat<object> HearBattle(LoginRequestHttpDataFormat request)
    {
        if (Orv.JsonHelper.FromJson<BattleNews>(request.data) is { } news)
        {
            HearOfBattle?.Invoke(news);
        }

        return new LoginResponseHttpDataFormat<object>();
    }
}
