/*
 * Compares the game's network sessions with bare sockets, first with calls on one connection, then
 * with 1,000 logins at once, and then checks how much memory logins and random packets leave
 * behind. Sessions advance only while RunUntilDone steps the framework loop, and the baseline
 * sockets only while the SingleThreadContext runs. The accept and echo loops of the baseline
 * therefore rest between two calls of its Run and go on in the next.
 */
using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using FleetEngine;
using Orv;

namespace FleetClient.Bench;

/// <summary>
/// Network sessions of the sample game over the loopback interface, with client and server on one thread and logic steps
/// without pauses. Baseline: plain async sockets on one thread. Also sends a million random packets.
/// </summary>
public sealed class SessionBenchmark : IBenchmark
{
    private const int Calls = 2000;
    private const int Sessions = 1000;
    private const int InvalidPackets = 1_000_000;

    /// <summary>Size of a ping or its reply, in bytes.</summary>
    private const int MessageSize = 12;

    private readonly byte[] message = new byte[MessageSize];

    public void Run(ResultTable table)
    {
        using var process = new HeadlessFrameworkLoop();
        SessionNetworkSetup.AddTo(Game.Scene);
        var serverService = CreateServerService();
        CreateSessionHost(serverService);
        var client = CreateSessionHost(new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer));
        var baselineContext = new SingleThreadContext();
        // Port 0 lets the system choose a free port, which LocalEndpoint then tells the clients.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        // Asks for a backlog as large as one burst, because ConnectBaseline opens all its
        // connections at once.
        listener.Start(Sessions);
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        baselineContext.Run(async () =>
        {
            // Not awaited, because the loop ends only with the listener. It has to start inside
            // Run, so that its continuations go to the queue of baselineContext and not to another
            // thread.
            _ = AcceptConnections(listener);
            await socket.ConnectAsync(listener.LocalEndpoint);
        });

        var session = client.Connect(serverService.LocalAddress!);
        table.MeasureRatio("2,000 calls one after another, against bare asynchronous sockets", 2,
            () => RunUntilDone(process, SendRequests(session, Calls)), () =>
                baselineContext.Run(() => SendRequests(socket, Calls)));

        // The gate logs every login and disconnect.
        EngineLog.WritesToConsole = false;
        var gateService = CreateServerService();
        var gate = EntitySceneFactory.CreateScene(0, SceneType.Gate, nameof(Gate), Game.Scene)
            .AddComponent<Gate, IPEndPoint>(gateService.LocalAddress!);
        gate.Listen(gateService);
        // Select starts each login without waiting for the one before, so 1,000 sessions are in
        // flight together. Each uses a new key made for its player, and the reply must name the
        // same player, so a mixed-up or refused login stops the benchmark.
        void LogInAndLeave() => RunUntilDone(process, Task.WhenAll(Enumerable.Range(1, Sessions).Select(
            async playerId =>
            {
                var gateSession = client.Connect(gateService.LocalAddress!);
                var reply = (G2C_LoginGate)await gateSession.Call(
                    new C2G_LoginGate { GateId = gate.Id, Key = gate.Keys.CreateKey(playerId) });
                // Comes before the check, so that the session is closed even if the check throws.
                gateSession.Dispose();
                if (reply.PlayerId != playerId)
                {
                    throw new InvalidOperationException(reply.Message);
                }
            })));
        // Matches the login in shape: the same number of simultaneous connections, with one round
        // trip of a message in place of the login.
        void ConnectBaseline() => baselineContext.Run(() => Task.WhenAll(Enumerable.Range(0, Sessions).Select(
            async _ =>
            {
                using var connection =
                    new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
                await connection.ConnectAsync(listener.LocalEndpoint);
                await SendRequests(connection, 1);
            })));
        table.MeasureRatio(
            "1,000 sessions that connect, log in and leave, against bare connections", 2, LogInAndLeave, ConnectBaseline);
        // The measurement above has already run many logins, so memory that is set up only once
        // does not count as growth here.
        AddGrowth(table, "memory kept by 10,000 more of them", () =>
        {
            for (var i = 0; i < 10; i++)
            {
                LogInAndLeave();
            }
        });

        // A first run of 100,000 packets, so that one-time setup is not counted in the growth
        // measured next.
        SendInvalidPackets(client, InvalidPackets / 10);
        AddGrowth(table, "memory kept by a million packets of nonsense", () => SendInvalidPackets(client, InvalidPackets));
        EngineLog.WritesToConsole = true;
    }

    private static void AddGrowth(ResultTable table, string name, Action action)
    {
        // A full collection before and after leaves only objects that are still referenced in the
        // difference. The division drops fractions, so 1,500 bytes show as 1 KB, and the number is
        // negative if memory has shrunk.
        var memoryBefore = GC.GetTotalMemory(forceFullCollection: true);
        action();
        var growth = GC.GetTotalMemory(forceFullCollection: true) - memoryBefore;
        table.Add(name, $"{growth / 1024} KB", "none");
    }

    private static TService CreateServerService() => new(
        ThreadSynchronizationContext.Instance, new IPEndPoint(IPAddress.Loopback, 0), ServiceType.Outer);

    private static SessionHost CreateSessionHost(AService service) => Game.Scene.AddChild<SessionHost, AService, int>(
        service, SessionStreamDispatcherType.SessionStreamDispatcherClientOuter);

    /// <summary>
    /// Steps the loop on the calling thread until the task is complete. Replies are handled by this
    /// same loop, so blocking on the task instead would wait forever.
    /// </summary>
    private static void RunUntilDone(HeadlessFrameworkLoop process, Task task)
    {
        while (!task.IsCompleted)
        {
            // On a busy machine the scheduler suspends threads that never yield, for longer than a message takes.
            process.Frame();
            Thread.Yield();
        }

        // Doesn't block, because the task is complete. It rethrows a failure as the original
        // exception, not wrapped in an AggregateException.
        task.GetAwaiter().GetResult();
    }

    private static async Task SendRequests(Session session, int callCount)
    {
        for (var i = 0; i < callCount; i++)
        {
            // Waits for the reply before the next call, so the time is that of round trips, as in
            // the socket version.
            await session.Call(new C2G_Ping());
        }
    }

    private async Task SendRequests(Socket socket, int callCount)
    {
        var reply = new byte[MessageSize];
        for (var i = 0; i < callCount; i++)
        {
            await socket.SendAsync(message);
            // TCP may deliver a reply in pieces, such as 5 bytes and then 7, so this reads on
            // behind the bytes received so far until all 12 are there.
            for (var receivedBytes = 0; receivedBytes < MessageSize;)
            {
                receivedBytes += await socket.ReceiveAsync(reply.AsMemory(receivedBytes));
            }
        }
    }

    private static async Task AcceptConnections(TcpListener listener)
    {
        try
        {
            while (true)
            {
                // Not awaited, so the next connection can be accepted while this one is still
                // being served.
                _ = Echo(await listener.AcceptSocketAsync());
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The benchmark has closed the connection.
        }
    }

    private static async Task Echo(Socket socket)
    {
        using var disposable = socket;
        socket.NoDelay = true;
        var buffer = new byte[MessageSize];
        // Zero bytes mean that the other side has closed the connection, which ends the loop.
        // Otherwise just the received part goes back, so a message that arrives in pieces still
        // returns complete.
        while (await socket.ReceiveAsync(buffer) is > 0 and var byteCount)
        {
            await socket.SendAsync(buffer.AsMemory(0, byteCount));
        }
    }

    /// <summary>Sends packets with random opcodes and random bodies. Half of the bodies begin like a valid message.</summary>
    private static void SendInvalidPackets(SessionHost client, int count)
    {
        // The session only stands as the origin of the packets: they go straight to the dispatcher
        // and not over the network.
        var session = client.Connect(new IPEndPoint(IPAddress.Loopback, 1));
        // The fixed seed repeats the same sequence in each call, so the shorter first run sends
        // the same packets as the start of the long one.
        var random = new Random(1);
        var body = new byte[64];
        for (var i = 0; i < count; i++)
        {
            random.NextBytes(body);
            // Replaces the first two bytes with an opcode from 10,000 to 10,034, because the upper
            // bound is exclusive.
            BitConverter.TryWriteBytes(body, (ushort)random.Next(10_000, 10_035));
            try
            {
                // The length is 2 to 63 bytes, so the opcode always fits. The stream wraps the
                // shared array without a copy, and its content holds only until the next turn
                // overwrites it.
                var packet = new MemoryStream(body, 0, random.Next(2, body.Length), writable: true, publiclyVisible: true);
                packet.Position = Packet.OpcodeLength;
                SessionStreamDispatcher.Instance!.Dispatch(
                    SessionStreamDispatcherType.SessionStreamDispatcherClientOuter, session, packet);
            }
            catch (Exception)
            {
                // Most of these packets are rejected.
            }
        }

        session.Dispose();
    }
}
