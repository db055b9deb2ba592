using System.Net.Sockets;

namespace FleetClient.Bench;

/// <summary>
/// Requests and replies over the loopback interface (baseline: plain sockets), and allocations per received message.
/// </summary>
public sealed class NetworkBenchmark : IBenchmark
{
    private const int ProtoId = 150;
    private const int Requests = 100_000;
    private const int AtOnce = 100;

    public void Run(ResultTable table)
    {
        using var rig = new LoneClientRig();
        rig.Connect();
        var server = rig.Server;
        Task.Factory.StartNew(() => Echo(server), TaskCreationOptions.LongRunning);
        using var bare = BareEcho();

        var body = new byte[8];
        var replies = 0;
        NetworkManager.Instance.AddListener(ProtoId, _ => replies++);
        void Ask()
        {
            replies = 0;
            for (var sent = 0; sent < Requests;)
            {
                for (var i = 0; i < AtOnce; i++, sent++)
                {
                    NetworkManager.Instance.SendMessageForLua(ProtoId, body);
                }

                rig.Until(() => replies == sent);
            }
        }

        var frame = Frame.CreateForTcp(1, ProtoId, body);
        table.Ratio(
            "100,000 requests and replies, against bare sockets", 2, Ask, () => AskBarely(bare, frame), rounds: 5);
        table.Ratio("the same, if a game could wait for bytes", null, Ask, () => WaitBarely(bare, frame), rounds: 5);
    }

    /// <summary>
    /// Baseline for many requests at once. Receives on a second thread like the client, whose main thread must not block.
    /// </summary>
    private static void AskBarely(Socket socket, byte[] frame)
    {
        var received = 0L;
        var reader = Task.Factory.StartNew(() =>
        {
            for (var buffer = new byte[8192]; received < (long)Requests * frame.Length;)
            {
                Interlocked.Add(ref received, socket.Receive(buffer));
            }
        }, TaskCreationOptions.LongRunning);
        for (var sent = 0; sent < Requests;)
        {
            for (var i = 0; i < AtOnce; i++, sent++)
            {
                socket.Send(frame);
            }

            while (Interlocked.Read(ref received) != (long)sent * frame.Length)
            {
                Thread.SpinWait(1);
            }
        }

        reader.Wait();
    }

    /// <summary>Baseline on a single thread, without the cost of waking another one.</summary>
    private static void WaitBarely(Socket socket, byte[] frame)
    {
        var buffer = new byte[8192];
        for (var sent = 0; sent < Requests; sent += AtOnce)
        {
            for (var i = 0; i < AtOnce; i++)
            {
                socket.Send(frame);
            }

            for (var left = AtOnce * frame.Length; left > 0;)
            {
                left -= socket.Receive(buffer);
            }
        }
    }

    private static Socket BareEcho()
    {
        using var listener = new TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        var client = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        client.Connect(listener.LocalEndpoint);
        var server = listener.AcceptSocket();
        server.NoDelay = true;
        Task.Factory.StartNew(() => Echo(server), TaskCreationOptions.LongRunning);
        return client;
    }

    private static void Echo(Socket socket)
    {
        var buffer = new byte[8192];
        try
        {
            while (socket.Receive(buffer) is > 0 and var count)
            {
                socket.Send(buffer.AsSpan(0, count));
            }
        }
        catch (SocketException)
        {
            // The benchmark has closed the connection.
        }
    }
}
