/*
 * Measures request and reply round trips through the game's network client and through bare
 * sockets. An echo loop on its own thread returns the client's bytes unchanged, and a second echo
 * connection serves the two baselines. The client and the baselines send in batches of 100 and
 * wait for the whole batch to come back before sending more, so they do comparable work. The
 * client's replies are counted by a listener, while the baselines count bytes, because a stream
 * does not keep the borders between frames.
 */
using System.Net.Sockets;

namespace FleetClient.Bench;

/// <summary>
/// Requests and replies over the loopback interface (baseline: plain sockets), and allocations per received message.
/// </summary>
public sealed class NetworkBenchmark : IBenchmark
{
    private const int ProtoId = 150;
    private const int Requests = 100_000;
    private const int BatchSize = 100;

    public void Run(ResultTable table)
    {
        using var rig = new NetworkClientRig();
        rig.Connect();
        var server = rig.Server;
        Task.Factory.StartNew(() => Echo(server), TaskCreationOptions.LongRunning);
        using var baselineSocket = ConnectToEcho();

        var body = new byte[8];
        var replyCount = 0;
        NetworkManager.Instance.AddListener(ProtoId, _ => replyCount++);
        // Sends 100,000 requests. sentCount grows in the inner loop, so after the third batch it
        // is 300 and the wait ends when replyCount is 300 too. The comparison is for equality, so
        // each request must yield exactly one reply, and the counter must restart at 0 in each
        // run.
        void SendRequests()
        {
            replyCount = 0;
            for (var sentCount = 0; sentCount < Requests;)
            {
                for (var i = 0; i < BatchSize; i++, sentCount++)
                {
                    NetworkManager.Instance.SendMessageForLua(ProtoId, body);
                }

                rig.WaitUntil(() => replyCount == sentCount);
            }
        }

        var frame = Frame.CreateForTcp(1, ProtoId, body);
        table.MeasureRatio(
            "100,000 requests and replies, against bare sockets", 2, SendRequests, () =>
                SendBaseline(baselineSocket, frame), rounds: 5);
        table.MeasureRatio(
            "the same, if a game could wait for bytes", null, SendRequests, () =>
                SendBlockingBaseline(baselineSocket, frame), rounds: 5);
    }

    /// <summary>
    /// Baseline for many requests at once. Receives on a second thread like the client, whose main thread must not block.
    /// </summary>
    private static void SendBaseline(Socket socket, byte[] frame)
    {
        // Shared with the receiving task, hence the Interlocked access. It is a long, and the
        // products are cast to long, so that the byte total cannot overflow an int.
        var receivedBytes = 0L;
        var receiveTask = Task.Factory.StartNew(() =>
        {
            for (var buffer = new byte[8192]; receivedBytes < (long)Requests * frame.Length;)
            {
                Interlocked.Add(ref receivedBytes, socket.Receive(buffer));
            }
        }, TaskCreationOptions.LongRunning);
        for (var sentCount = 0; sentCount < Requests;)
        {
            for (var i = 0; i < BatchSize; i++, sentCount++)
            {
                socket.Send(frame);
            }

            while (Interlocked.Read(ref receivedBytes) != (long)sentCount * frame.Length)
            {
                Thread.SpinWait(1);
            }
        }

        // The receiver stops once it has counted the bytes of all requests. Waiting for it ensures
        // that it no longer reads from the socket when the next run or the other baseline uses it.
        receiveTask.Wait();
    }

    /// <summary>Baseline on a single thread, without the cost of waking another one.</summary>
    private static void SendBlockingBaseline(Socket socket, byte[] frame)
    {
        var buffer = new byte[8192];
        for (var sentCount = 0; sentCount < Requests; sentCount += BatchSize)
        {
            for (var i = 0; i < BatchSize; i++)
            {
                socket.Send(frame);
            }

            // TCP may deliver a batch in several pieces, so this subtracts what each call returned
            // until nothing is outstanding.
            for (var remainingBytes = BatchSize * frame.Length; remainingBytes > 0;)
            {
                remainingBytes -= socket.Receive(buffer);
            }
        }
    }

    private static Socket ConnectToEcho()
    {
        // Port 0 lets the system pick a free port. Connecting before accepting works on one thread
        // because the listening socket queues the connection. The accepted socket outlives the
        // listener, which is closed on return.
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
            // Receive returns 0 when the other side has closed the connection in an orderly way,
            // which ends the loop. Only the bytes just received are sent back, not the rest of the
            // buffer.
            while (socket.Receive(buffer) is > 0 and var byteCount)
            {
                socket.Send(buffer.AsSpan(0, byteCount));
            }
        }
        catch (SocketException)
        {
            // The benchmark has closed the connection.
        }
    }
}
