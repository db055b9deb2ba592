using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using FleetEngine;
using Orv;

namespace FleetClient.Bench;

/// <summary>
/// Sessions of the sample game over loopback, with client and server on one thread whose logic steps follow each other
/// at once, against bare asynchronous sockets. And a million packets of nonsense.
/// </summary>
public sealed class SessionBenchmark : IBenchmark
{
    private const int Calls = 2000;
    private const int Sessions = 1000;
    private const int Nonsense = 1_000_000;

    /// <summary>What a ping and its answer take on the line.</summary>
    private const int MessageSize = 12;

    private readonly byte[] message = new byte[MessageSize];

    public void Run(ResultTable table)
    {
        using var process = new WorldProcess();
        SessionNetwork.AddTo(Game.Scene);
        var listening = new TService(
            ThreadSynchronizationContext.Instance, new IPEndPoint(IPAddress.Loopback, 0), ServiceType.Outer);
        Host(listening);
        var client = Host(new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer));
        using var bare = new TcpListener(IPAddress.Loopback, 0);
        bare.Start(Sessions);
        _ = Task.Run(() => Serve(bare));

        var session = client.Connect(listening.LocalAddress!);
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Connect(bare.LocalEndpoint);
        table.Ratio("2,000 calls one after another, against bare asynchronous sockets", 2,
            () => Wait(process, Ask(session, Calls)),
            () => Task.Run(() => Ask(socket, Calls)).Wait(), rounds: 5);

        void ComeAndGo() => Wait(process, Task.WhenAll(Enumerable.Range(0, Sessions).Select(
            async _ =>
            {
                var one = client.Connect(listening.LocalAddress!);
                await Ask(one, 1);
                one.Dispose();
            })));
        void ComeAndGoBarely() => Task.Run(() => Task.WhenAll(Enumerable.Range(0, Sessions).Select(
            async _ =>
            {
                using var one = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
                await one.ConnectAsync(bare.LocalEndpoint);
                await Ask(one, 1);
            }))).Wait();
        table.Ratio("1,000 sessions that connect, ask and leave, against bare connections", 2,
            ComeAndGo, ComeAndGoBarely);
        AddGrowth(table, "memory kept by 10,000 more of them", () =>
        {
            for (var i = 0; i < 10; i++)
            {
                ComeAndGo();
            }
        });

        EngineLog.ToConsole = false;
        SendNonsense(client, Nonsense / 10);
        AddGrowth(table, "memory kept by a million packets of nonsense", () => SendNonsense(client, Nonsense));
        EngineLog.ToConsole = true;
    }

    private static void AddGrowth(ResultTable table, string name, Action action)
    {
        var before = GC.GetTotalMemory(forceFullCollection: true);
        action();
        var growth = GC.GetTotalMemory(forceFullCollection: true) - before;
        table.Add(name, $"{growth / 1024} KB", "none");
    }

    private static SessionHost Host(AService service) => Game.Scene.AddChild<SessionHost, AService, int>(
        service, SessionStreamDispatcherType.SessionStreamDispatcherClientOuter);

    private static void Wait(WorldProcess process, Task work)
    {
        while (!work.IsCompleted)
        {
            // A thread that only spins is made to wait on a busy machine, longer than any message takes.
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
            // The benchmark is over.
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

    /// <summary>Every number of a message, with a body of random bytes that begins as often as not like a real one.</summary>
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
                // As most are refused.
            }
        }

        session.Dispose();
    }
}
