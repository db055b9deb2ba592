using System.Net.Sockets;
using FleetClient.LocalServer;
using FleetClient.Tests.Framework;
using Orv;

namespace FleetClient.Tests.Server;

/// <summary>Login server and gate of the sample game, with clients over real sockets.</summary>
public sealed class SampleServersTests : System.IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly TestFramework framework;
    private readonly SessionHost client;
    private readonly SessionHost webClient;
    private SampleServers servers;

    public SampleServersTests()
    {
        framework = new TestFramework(typeof(SampleServersTests), host);
        EventSystem.Instance.Add([.. typeof(Game).Assembly.GetTypes(), .. typeof(SampleServers).Assembly.GetTypes()]);
        framework.WithServices();
        servers = new SampleServers(port: 0, webPort: 0);
        client = Dial(new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer));
        webClient = Dial(new WService(ThreadSynchronizationContext.Instance));
    }

    public void Dispose()
    {
        servers.Dispose();
        framework.Dispose();
        Options.Instance.Develop = 0;
    }

    [Fact]
    public void LoginKeyIsValidOnce()
    {
        Options.Instance.Develop = 1;
        Options.Instance.LogLevel = Log.DebugLevel;
        var key = LogIn("vega", "hunter2");
        Assert.NotEqual(0, key.Key);
        Assert.Contains("This password doesn't belong to this name.", LogIn("vega", "hunter3").Message);
        Assert.Contains("Please enter a name and a password.", LogIn(" ", "hunter2").Message);
        Assert.DoesNotContain(framework.Lines, line => line.Contains("hunter") || line.Contains($"{key.Key}"));

        var (session, entered) = Enter(key);
        Assert.NotEqual(0, entered.PlayerId);
        Assert.Contains("This key no longer opens the gate", Enter(key).Answer.Message);
        framework.Frame(SessionAcceptTimeoutComponent.Timeout + 1);
        Assert.NotEqual(0, Ask<G2C_Ping>(session, new C2G_Ping()).Time);

        var late = LogIn("vega", "hunter2");
        framework.Clock.Advance(20_000);
        Assert.Contains("This key no longer opens the gate", Enter(late).Answer.Message);
    }

    [Fact]
    public void ConnectionsStayOpenDuringThePasswordCheck()
    {
        Options.Instance.Develop = 1;
        Options.Instance.LogLevel = Log.DebugLevel;
        var count = Environment.ProcessorCount + 2;
        var answers = new List<R2C_Login>();
        for (var i = 0; i < count; i++)
        {
            Wait(client.Connect(servers.LoginAddress), $"player {i}").Coroutine();
        }

        // Client and server log each request. When the last one has arrived, some still wait to be processed.
        Until(() => framework.Lines.Count(static line => line.Contains(nameof(C2R_Login.Account))) == 2 * count);
        framework.Frame(SessionAcceptTimeoutComponent.Timeout + 1);
        Until(() => answers.Count == count);
        Assert.DoesNotContain(answers, static answer => answer.Key == 0);

        async OrvTask Wait(Session session, string name) =>
            answers.Add((R2C_Login)await session.Call(new C2R_Login { Account = name, Password = name }));
    }

    [Fact]
    public void FullDiskIsReportedAtTheLogin()
    {
        if (OperatingSystem.IsLinux()) // only Linux has a file that is always full
        {
            servers.Dispose();
            servers = new SampleServers(port: 0, webPort: 0, Path.Combine(host.Folders.Persistent, "accounts.txt"));
            StoreTests.WithFullDisk(
                StoreTests.Of(servers), () => Assert.Contains("check the disk", LogIn("vega", "hunter2").Message));
        }
    }

    [Fact]
    public void TcpAndWebSocketReachTheSameAccount()
    {
        var (first, entered) = Enter(LogIn("vega", "hunter2"));
        var key = Ask<R2C_Login>(
            webClient.Connect(servers.WebLoginAddress), new C2R_Login { Account = "vega", Password = "hunter2" });
        var second = webClient.Connect(key.Address!);
        var again = Ask<G2C_LoginGate>(second, new C2G_LoginGate { Key = key.Key, GateId = key.GateId });
        Assert.Equal(entered.PlayerId, again.PlayerId);
        Until(() => first.IsDisposed);
        Assert.NotEqual(0, Ask<G2C_Ping>(second, new C2G_Ping()).Time);
    }

    [Fact]
    public void UnauthenticatedConnectionMayOnlyLogIn()
    {
        var address = LogIn("vega", "hunter2").Address!;
        var stranger = client.Connect(address);
        stranger.Send(new C2M_PathfindingResult { X = 1 });
        Until(() => stranger.IsDisposed);
        Assert.Contains(framework.Lines, static line => line.EndsWith("may not send C2M_PathfindingResult: ended with 110316"));

        var silent = client.Connect(address);
        Until(() =>
        {
            framework.Frame(100);
            return silent.IsDisposed;
        });
        Assert.Equal(ErrorCore.ERR_PeerDisconnect, silent.Error);
    }

    [Fact]
    public void InvalidDataClosesOnlyItsOwnConnection()
    {
        var gate = NetworkHelper.ToIPEndPoint(LogIn("vega", "hunter2").Address!);
        var (player, _) = Enter(LogIn("vega", "hunter2"));
        byte[] deepGroups = [.. Size(60_002), 0x29, 0x27, .. Enumerable.Repeat((byte)0x5B, 60_000)];
        byte[] deepJson = [.. Size(60_002), 0xFF, 0xFF, .. Enumerable.Repeat((byte)'[', 60_000)];
        (byte[] Bytes, string? Error)[] all =
        [
            ([0, 0], "可能是外网探测端口: 0"),
            ([1, 0, 9], "可能是外网探测端口: 1"),
            ([2, 0, 1, 0], "'1' was not present"),
            ([4, 0, 0x29, 0x27, 8, 0xFF], "EndOfStream"),
            (deepGroups, "depth exceeded"),
            (deepJson, null), // not allowed before the login
            ([0xFF, 0xFF], null), // the maximum size, without data
        ];
        foreach (var (bytes, error) in all)
        {
            using var peer = new Socket(SocketType.Stream, ProtocolType.Tcp);
            peer.Connect(gate);
            peer.Send(bytes);
            Until(() =>
            {
                framework.Frame(peer.Available == 0 ? 50 : 0);
                player.LastRecvTime = player.LastSendTime = TimeHelper.ClientNow();
                return peer.Poll(0, SelectMode.SelectRead) && peer.Available == 0;
            });
            if (error != null)
            {
                framework.ExpectError(error);
            }
        }

        Assert.NotEqual(0, Enter(LogIn("lyra", "hunter2")).Answer.PlayerId);
    }

    [Fact]
    public void MessageFloodDisconnectsOnlyItsSender()
    {
        var (player, _) = Enter(LogIn("vega", "hunter2"));
        var login = LogIn("rogue", "hunter2");
        using var rogue = new Socket(SocketType.Stream, ProtocolType.Tcp);
        rogue.Connect(NetworkHelper.ToIPEndPoint(login.Address!));
        rogue.Send(Bytes(new C2G_LoginGate { Key = login.Key, GateId = login.GateId }));
        byte[] many = [.. Enumerable.Repeat(Bytes(new C2M_Stop()), 10_000).SelectMany(static one => one)];
        var flood = Task.Run(() =>
        {
            try
            {
                while (true)
                {
                    rogue.Send(many);
                }
            }
            catch (SocketException)
            {
                // The gate has closed the connection.
            }
        });
        Until(() => flood.IsCompleted);
        Assert.Contains(framework.Lines, static line => line.EndsWith("may not send C2M_Stop: ended with 110402"));
        Assert.NotEqual(0, Ask<G2C_Ping>(player, new C2G_Ping()).Time);

        static byte[] Bytes(object message)
        {
            var (_, stream) = MessageSerializeHelper.MessageToStream(message);
            var packet = stream.ToArray().AsSpan(Packet.OpcodeIndex);
            return [.. Size((ushort)packet.Length), .. packet];
        }
    }

    private static byte[] Size(ushort size) => BitConverter.GetBytes(size);

    private static SessionHost Dial(AService service) => Game.Scene.AddChild<SessionHost, AService, int>(
        service, SessionStreamDispatcherType.SessionStreamDispatcherClientOuter);

    private R2C_Login LogIn(string name, string password) =>
        Ask<R2C_Login>(client.Connect(servers.LoginAddress), new C2R_Login { Account = name, Password = password });

    private (Session Session, G2C_LoginGate Answer) Enter(R2C_Login login)
    {
        var session = client.Connect(login.Address!);
        return (session, Ask<G2C_LoginGate>(session, new C2G_LoginGate { Key = login.Key, GateId = login.GateId }));
    }

    private T Ask<T>(Session session, IRequest request)
        where T : class, IResponse
    {
        T? answer = null;
        Wait().Coroutine();
        Until(() => answer != null);
        return answer!;

        async OrvTask Wait() => answer = (T)await session.Call(request);
    }

    private void Until(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            framework.Step();
            Game.LateUpdate();
            return condition();
        },
        TimeSpan.FromSeconds(30)));
}
