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
    private const int Nonsense = 1_000_000;

    /// <summary>Size of a ping or its reply, in bytes.</summary>
    private const int MessageSize = 12;

    private readonly byte[] message = new byte[MessageSize];

    public void Run(ResultTable table)
    {
        using var process = new WorldProcess();
        SessionNetwork.AddTo(Game.Scene);
        var listening = Listen();
        Host(listening);
        var client = Host(new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer));
        var bare = new OneThread();
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start(Sessions);
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        bare.Run(async () =>
        {
            _ = Serve(listener);
            await socket.ConnectAsync(listener.LocalEndpoint);
        });

        var session = client.Connect(listening.LocalAddress!);
        table.Ratio("2,000 calls one after another, against bare asynchronous sockets", 2,
            () => Wait(process, Ask(session, Calls)), () => bare.Run(() => Ask(socket, Calls)));

        // The gate logs every login and disconnect.
        EngineLog.WritesToConsole = false;
        var door = Listen();
        var gate = EntitySceneFactory.CreateScene(0, SceneType.Gate, nameof(Gate), Game.Scene)
            .AddComponent<Gate, IPEndPoint>(door.LocalAddress!);
        gate.Listen(door);
        void ComeAndGo() => Wait(process, Task.WhenAll(Enumerable.Range(1, Sessions).Select(
            async player =>
            {
                var one = client.Connect(door.LocalAddress!);
                var answer = (G2C_LoginGate)await one.Call(
                    new C2G_LoginGate { GateId = gate.Id, Key = gate.Keys.CreateKey(player) });
                one.Dispose();
                if (answer.PlayerId != player)
                {
                    throw new InvalidOperationException(answer.Message);
                }
            })));
        void ComeAndGoBarely() => bare.Run(() => Task.WhenAll(Enumerable.Range(0, Sessions).Select(
            async _ =>
            {
                using var one = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
                await one.ConnectAsync(listener.LocalEndpoint);
                await Ask(one, 1);
            })));
        table.Ratio("1,000 sessions that connect, log in and leave, against bare connections", 2, ComeAndGo, ComeAndGoBarely);
        AddGrowth(table, "memory kept by 10,000 more of them", () =>
        {
            for (var i = 0; i < 10; i++)
            {
                ComeAndGo();
            }
        });

        SendNonsense(client, Nonsense / 10);
        AddGrowth(table, "memory kept by a million packets of nonsense", () => SendNonsense(client, Nonsense));
        EngineLog.WritesToConsole = true;
    }

    private static void AddGrowth(ResultTable table, string name, Action action)
    {
        var before = GC.GetTotalMemory(forceFullCollection: true);
        action();
        var growth = GC.GetTotalMemory(forceFullCollection: true) - before;
        table.Add(name, $"{growth / 1024} KB", "none");
    }

    private static TService Listen() => new(
        ThreadSynchronizationContext.Instance, new IPEndPoint(IPAddress.Loopback, 0), ServiceType.Outer);

    private static SessionHost Host(AService service) => Game.Scene.AddChild<SessionHost, AService, int>(
        service, SessionStreamDispatcherType.SessionStreamDispatcherClientOuter);

    private static void Wait(WorldProcess process, Task work)
    {
        while (!work.IsCompleted)
        {
            // On a busy machine the scheduler suspends threads that never yield, for longer than a message takes.
            process.Frame();
            Thread.Yield();
        }

        work.GetAwaiter().GetResult();
    }

    private static async Task Ask(Session session, int calls)
    {
        for (var i = 0; i < calls; i++)
        {
            await session.Call(new C2G_Ping());
        }
    }

    private async Task Ask(Socket socket, int calls)
    {
        var answer = new byte[MessageSize];
        for (var i = 0; i < calls; i++)
        {
            await socket.SendAsync(message);
            for (var count = 0; count < MessageSize;)
            {
                count += await socket.ReceiveAsync(answer.AsMemory(count));
            }
        }
    }

    private static async Task Serve(TcpListener listener)
    {
        try
        {
            while (true)
            {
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
        using var open = socket;
        socket.NoDelay = true;
        var buffer = new byte[MessageSize];
        while (await socket.ReceiveAsync(buffer) is > 0 and var count)
        {
            await socket.SendAsync(buffer.AsMemory(0, count));
        }
    }

    /// <summary>Sends packets with random opcodes and random bodies. Half of the bodies begin like a valid message.</summary>
    private static void SendNonsense(SessionHost client, int count)
    {
        var session = client.Connect(new IPEndPoint(IPAddress.Loopback, 1));
        var random = new Random(1);
        var body = new byte[64];
        for (var i = 0; i < count; i++)
        {
            random.NextBytes(body);
            BitConverter.TryWriteBytes(body, (ushort)random.Next(10_000, 10_035));
            try
            {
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
