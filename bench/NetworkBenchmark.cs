using System.Net.Sockets;

namespace FleetClient.Bench;

/// <summary>
/// Requests and their replies over loopback against bare sockets, and what a received message allocates.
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
        table.Ratio("100,000 requests and replies, against bare sockets", 2, () =>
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
        }, () =>
        {
            // The main thread of a game can't wait for bytes, so they are read on another one here as well.
            var frame = Frame.ForTcp(1, ProtoId, body);
            var received = 0L;
            var reader = Task.Factory.StartNew(() =>
            {
                for (var buffer = new byte[8192]; received < (long)Requests * frame.Length;)
                {
                    Interlocked.Add(ref received, bare.Receive(buffer));
                }
            }, TaskCreationOptions.LongRunning);
            for (var sent = 0; sent < Requests;)
            {
                for (var i = 0; i < AtOnce; i++, sent++)
                {
                    bare.Send(frame);
                }

                while (Interlocked.Read(ref received) != (long)sent * frame.Length)
                {
                    Thread.SpinWait(1);
                }
            }

            reader.Wait();
        }, rounds: 5);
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
            // The benchmark is over.
        }
    }
}
