/*
 * Runs the login server and the gate inside the test and connects to them over TCP and WebSocket,
 * to check login keys, timeouts and the end of connections that misbehave. A client first gets an
 * address, a key and a gate id from the login server, then presents key and gate id at that
 * address. Servers and clients need the test to step them, so waits go through WaitUntil, which
 * runs the framework until its condition holds. A plain blocking wait for a reply would stop the
 * work that produces it.
 */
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
    /// <summary>
    /// Not readonly, because the test of the full disk replaces the servers; Dispose ends the
    /// current ones.
    /// </summary>
    private SampleServers servers;

    public SampleServersTests()
    {
        framework = new TestFramework(typeof(SampleServersTests), host);
        EventSystem.Instance.Add([.. typeof(Game).Assembly.GetTypes(), .. typeof(SampleServers).Assembly.GetTypes()]);
        framework.WithServices();
        // With port 0 the system picks free ports, so the tests take the addresses from the
        // servers and the login replies.
        servers = new SampleServers(port: 0, webPort: 0);
        client = CreateSessionHost(new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer));
        webClient = CreateSessionHost(new WService(ThreadSynchronizationContext.Instance));
    }

    public void Dispose()
    {
        servers.Dispose();
        framework.Dispose();
        // The options are a shared instance that outlives the test, so the value set by some tests
        // is put back.
        Options.Instance.Develop = 0;
    }

    [Fact]
    public void LoginKeyIsValidOnce()
    {
        // Detailed logs are switched on so that the search for passwords and the key below covers
        // them too.
        Options.Instance.Develop = 1;
        Options.Instance.LogLevel = Log.DebugLevel;
        var loginReply = LogIn("vega", "hunter2");
        Assert.NotEqual(0, loginReply.Key);
        // The first login with a name sets its password, so another password is refused from then
        // on.
        Assert.Contains("This password doesn't belong to this name.", LogIn("vega", "hunter3").Message);
        Assert.Contains("Please enter a name and a password.", LogIn(" ", "hunter2").Message);
        Assert.DoesNotContain(framework.Lines, line => line.Contains("hunter") || line.Contains($"{loginReply.Key}"));

        var (session, gateReply) = Enter(loginReply);
        Assert.NotEqual(0, gateReply.PlayerId);
        Assert.Contains("This key no longer opens the gate", Enter(loginReply).Answer.Message);
        // The time limit for new connections passes, but a session that has entered the gate must
        // survive it.
        framework.Frame(SessionAcceptTimeoutComponent.Timeout + 1);
        Assert.NotEqual(0, SendRequest<G2C_Ping>(session, new C2G_Ping()).Time);

        var lateLogin = LogIn("vega", "hunter2");
        // Moves the clock 20 seconds ahead without waiting, after which even an unused key is
        // refused.
        framework.Clock.Advance(20_000);
        Assert.Contains("This key no longer opens the gate", Enter(lateLogin).Answer.Message);
    }

    [Fact]
    public void ConnectionsStayOpenDuringThePasswordCheck()
    {
        Options.Instance.Develop = 1;
        Options.Instance.LogLevel = Log.DebugLevel;
        // More logins than processors, so that some password checks have to wait: 8 processors
        // give 10 logins and 20 log lines.
        var count = Environment.ProcessorCount + 2;
        var replies = new List<R2C_Login>();
        for (var i = 0; i < count; i++)
        {
            LogInAsync(client.Connect(servers.LoginAddress), $"player {i}").Coroutine();
        }

        // Client and server log each request. When the last one has arrived, some still wait to be processed.
        WaitUntil(() => framework.Lines.Count(static line => line.Contains(nameof(C2R_Login.Account))) == 2 * count);
        // The time limit passes while logins are still pending. A connection closed by it would
        // never deliver its reply.
        framework.Frame(SessionAcceptTimeoutComponent.Timeout + 1);
        WaitUntil(() => replies.Count == count);
        Assert.DoesNotContain(replies, static reply => reply.Key == 0);

        async OrvTask LogInAsync(Session session, string name) =>
            replies.Add((R2C_Login)await session.Call(new C2R_Login { Account = name, Password = name }));
    }

    [Fact]
    public void FullDiskIsReportedAtTheLogin()
    {
        if (OperatingSystem.IsLinux()) // only Linux has a file that is always full
        {
            servers.Dispose();
            // LogIn and Dispose use the field, so they work with these servers, which keep
            // accounts in a file.
            servers = new SampleServers(port: 0, webPort: 0, Path.Combine(host.Folders.Persistent, "accounts.txt"));
            StoreTests.WithFullDisk(
                StoreTests.FindStore(servers), () => Assert.Contains("check the disk", LogIn("vega", "hunter2").Message));
        }
    }

    [Fact]
    public void TcpAndWebSocketReachTheSameAccount()
    {
        var (firstSession, gateReply) = Enter(LogIn("vega", "hunter2"));
        var loginReply = SendRequest<R2C_Login>(
            webClient.Connect(servers.WebLoginAddress), new C2R_Login { Account = "vega", Password = "hunter2" });
        // The reply to a login over WebSocket has a gate address that the WebSocket client can
        // open.
        var secondSession = webClient.Connect(loginReply.Address!);
        var secondReply =
            SendRequest<G2C_LoginGate>(secondSession, new C2G_LoginGate { Key = loginReply.Key, GateId = loginReply.GateId });
        Assert.Equal(gateReply.PlayerId, secondReply.PlayerId);
        // Entering again with the same account ends the older session, and the ping shows that the
        // newer one stays.
        WaitUntil(() => firstSession.IsDisposed);
        Assert.NotEqual(0, SendRequest<G2C_Ping>(secondSession, new C2G_Ping()).Time);
    }

    [Fact]
    public void UnauthenticatedConnectionMayOnlyLogIn()
    {
        var address = LogIn("vega", "hunter2").Address!;
        var unauthenticated = client.Connect(address);
        unauthenticated.Send(new C2M_PathfindingResult { X = 1 });
        WaitUntil(() => unauthenticated.IsDisposed);
        Assert.Contains(framework.Lines, static line => line.EndsWith("may not send C2M_PathfindingResult: ended with 110316"));

        var silentSession = client.Connect(address);
        // This client sends nothing, so each round moves time on by 100 until the gate gives up on
        // it.
        WaitUntil(() =>
        {
            framework.Frame(100);
            return silentSession.IsDisposed;
        });
        Assert.Equal(ErrorCore.ERR_PeerDisconnect, silentSession.Error);
    }

    [Fact]
    public void InvalidDataClosesOnlyItsOwnConnection()
    {
        var gateEndPoint = NetworkHelper.ToIPEndPoint(LogIn("vega", "hunter2").Address!);
        var (player, _) = Enter(LogIn("vega", "hunter2"));
        // The size counts the two bytes of the opcode and the 60,000 nested ones, and still fits
        // into a ushort.
        byte[] nestedGroups = [.. Size(60_002), 0x29, 0x27, .. Enumerable.Repeat((byte)0x5B, 60_000)];
        byte[] nestedJson = [.. Size(60_002), 0xFF, 0xFF, .. Enumerable.Repeat((byte)'[', 60_000)];
        (byte[] Bytes, string? Error)[] invalidMessages =
        [
            ([0, 0], "可能是外网探测端口: 0"),
            ([1, 0, 9], "可能是外网探测端口: 1"),
            ([2, 0, 1, 0], "'1' was not present"),
            ([4, 0, 0x29, 0x27, 8, 0xFF], "EndOfStream"),
            (nestedGroups, "depth exceeded"),
            (nestedJson, null), // not allowed before the login
            ([0xFF, 0xFF], null), // the maximum size, without data
        ];
        foreach (var (bytes, error) in invalidMessages)
        {
            using var peer = new Socket(SocketType.Stream, ProtocolType.Tcp);
            peer.Connect(gateEndPoint);
            peer.Send(bytes);
            WaitUntil(() =>
            {
                // Time has to pass for a peer whose message stays incomplete, such as the last
                // one, which announces 65,535 bytes and sends none.
                framework.Frame(peer.Available == 0 ? 50 : 0);
                // The player is silent during all these frames, so its times are renewed to keep
                // it from looking idle.
                player.LastRecvTime = player.LastSendTime = TimeHelper.ClientNow();
                // A socket that is readable but has no bytes available has been closed by the
                // other side.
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
        var loginReply = LogIn("rogue", "hunter2");
        using var floodSocket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        floodSocket.Connect(NetworkHelper.ToIPEndPoint(loginReply.Address!));
        floodSocket.Send(ToPacket(new C2G_LoginGate { Key = loginReply.Key, GateId = loginReply.GateId }));
        byte[] messages = [.. Enumerable.Repeat(ToPacket(new C2M_Stop()), 10_000).SelectMany(static bytes => bytes)];
        // Send blocks when the buffers are full, so it needs a thread of its own while the test
        // goes on stepping the gate. Only an exception ends the loop, hence the task completes
        // once the connection is closed.
        var floodTask = Task.Run(() =>
        {
            try
            {
                while (true)
                {
                    floodSocket.Send(messages);
                }
            }
            catch (SocketException)
            {
                // The gate has closed the connection.
            }
        });
        WaitUntil(() => floodTask.IsCompleted);
        Assert.Contains(framework.Lines, static line => line.EndsWith("may not send C2M_Stop: ended with 110402"));
        Assert.NotEqual(0, SendRequest<G2C_Ping>(player, new C2G_Ping()).Time);

        static byte[] ToPacket(object message)
        {
            var (_, stream) = MessageSerializeHelper.MessageToStream(message);
            // Drops what the stream holds before the opcode and puts the two-byte size in front,
            // the form in which the gate reads packets from TCP.
            var packet = stream.ToArray().AsSpan(Packet.OpcodeIndex);
            return [.. Size((ushort)packet.Length), .. packet];
        }
    }

    private static byte[] Size(ushort size) => BitConverter.GetBytes(size);

    private static SessionHost CreateSessionHost(AService service) => Game.Scene.AddChild<SessionHost, AService, int>(
        service, SessionStreamDispatcherType.SessionStreamDispatcherClientOuter);

    private R2C_Login LogIn(string name, string password) =>
        SendRequest<R2C_Login>(client.Connect(servers.LoginAddress), new C2R_Login { Account = name, Password = password });

    /// <summary>
    /// Doesn't check the answer, so that tests can also read the message of a refused key.
    /// </summary>
    private (Session Session, G2C_LoginGate Answer) Enter(R2C_Login loginReply)
    {
        var session = client.Connect(loginReply.Address!);
        return (session, SendRequest<G2C_LoginGate>(
            session, new C2G_LoginGate { Key = loginReply.Key, GateId = loginReply.GateId }));
    }

    private T SendRequest<T>(Session session, IRequest request)
        where T : class, IResponse
    {
        T? reply = null;
        // Starts the call without waiting for it. The local function stores the reply during one
        // of the steps below.
        StoreReply().Coroutine();
        WaitUntil(() => reply != null);
        return reply!;

        async OrvTask StoreReply() => reply = (T)await session.Call(request);
    }

    /// <summary>
    /// Steps first and then tests the condition, again and again. After 30 seconds SpinUntil
    /// returns false and the test fails instead of hanging.
    /// </summary>
    private void WaitUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            framework.Step();
            Game.LateUpdate();
            return condition();
        },
        TimeSpan.FromSeconds(30)));
}
