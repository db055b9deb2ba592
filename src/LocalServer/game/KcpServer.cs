using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>
/// KCP server (reliable UDP) for the battle channels of all players, on one port. A session starts with the first datagram
/// that has the channel's conversation id. It restarts when the client sends from another port, or after a timeout.
/// </summary>
public sealed class KcpServer : IDisposable
{
    private const int FlushMilliseconds = 10;

    /// <summary>
    /// Milliseconds without a datagram until a session is closed. Longer than the client's own timeout; otherwise the client
    /// would keep using a session that the server has dropped.
    /// </summary>
    private const int LongestSilence = 12_000;

    /// <summary>Milliseconds without a datagram after which nobody waits for a client that hangs.</summary>
    private const int LongestHang = 4_000;

    /// <summary>Longest time in milliseconds that counts between two flushes, so that standby doesn't close sessions.</summary>
    private const int LongestPause = 1_000;

    private readonly GameServer server;
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    private readonly Dictionary<uint, Channel> channels = [];
    private readonly System.Threading.Timer flush;
    private uint flushedAt;

    /// <param name="server">Handles the messages.</param>
    /// <param name="port">Port to listen on; 0 picks a free one.</param>
    /// <exception cref="SocketException">The port is already in use.</exception>
    internal KcpServer(GameServer server, int port = 0)
    {
        this.server = server;
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
        }
        catch
        {
            socket.Dispose();
            throw;
        }

        flush = new System.Threading.Timer(_ => server.Do(Flush));
        _ = Task.Run(Read);
    }

    public string Host => IPAddress.Loopback.ToString();

    public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;

    private static uint Now => (uint)(long)Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    /// <summary>Reserves a channel for a player and returns its conversation id.</summary>
    public int Open(Player player)
    {
        var number = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        Open(player, (uint)number);
        return number;
    }

    /// <summary>Reserves a channel with a conversation id that the client already knows.</summary>
    internal void Open(Player player, uint number)
    {
        channels[number] = new Channel(player);
        flush.Change(FlushMilliseconds, FlushMilliseconds);
    }

    public void Close(int number) => channels.Remove((uint)number);

    /// <summary>True if the client has received all messages or hangs, or if the channel isn't open.</summary>
    internal bool IsIdle(int number) =>
        channels.GetValueOrDefault((uint)number) is not { Session.IsIdle: false, Silence: < LongestHang };

    /// <summary>Sends a message that isn't a reply. It is dropped if the channel isn't open yet.</summary>
    public void Push<T>(int number, int protoId, T message) =>
        TryPush(number, protoId, ProtobufNetUtil.Serialize(message));

    /// <summary>
    /// Sends an encoded message. Returns false if the channel isn't open or the message is too long for it.
    /// </summary>
    internal bool TryPush(int number, int protoId, byte[] body)
    {
        if (channels.GetValueOrDefault((uint)number) is not { Session: { } session })
        {
            return false;
        }

        return Send(session, protoId, body);
    }

    public void Dispose()
    {
        flush.Dispose();
        socket.Dispose();
    }

    private async Task Read()
    {
        var buffer = new byte[65_536];
        var anybody = new IPEndPoint(IPAddress.Any, 0);
        while (true)
        {
            try
            {
                var datagram = await socket.ReceiveFromAsync(buffer, anybody);
                Receive(buffer.AsMemory(0, datagram.ReceivedBytes), (IPEndPoint)datagram.RemoteEndPoint);
            }
            catch (SocketException error) when (error.SocketErrorCode == SocketError.ConnectionReset)
            {
                // A client that we sent to has closed its port.
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                return;
            }
        }
    }

    private void Receive(ReadOnlyMemory<byte> datagram, IPEndPoint client)
    {
        if (server.Faults.IsSilent || NetworkFaults.Happens(server.Faults.Loss) || datagram.Length < sizeof(uint))
        {
            return;
        }

        var number = BitConverter.ToUInt32(datagram.Span);
        server.Do(() =>
        {
            if (channels.GetValueOrDefault(number) is { } channel)
            {
                Handle(number, channel, datagram.Span, client);
            }
        });
    }

    private void Handle(uint number, Channel channel, ReadOnlySpan<byte> datagram, IPEndPoint client)
    {
        if (channel.Session is null || !client.Equals(channel.Client))
        {
            channel.Client = client;
            channel.Session = new KcpSession(number, bytes => Transmit(bytes, client));
        }

        channel.Silence = 0;
        channel.Session.Receive(datagram, Now);
        while (channel.Session?.TryTake(out var message) == true)
        {
            Answer(channel, message);
        }

        channel.Session?.Flush(Now);
    }

    private void Answer(Channel channel, ReadOnlySpan<byte> message)
    {
        var isHeard = Frame.TryRead(message, out var frame) && frame.HasValidChecksum;
        server.Show(isFromClient: true, isKcp: true, message, isHeard ? FrameFate.Passed : FrameFate.Ignored);
        if (!isHeard)
        {
            return;
        }

        if (frame.ProtoId == ProtoIdDefine.COMMON_KCP_CLOSE)
        {
            channel.Session = null;
        }
        else if (server.Find(channel.Player, frame) is { } reply)
        {
            Send(channel.Session!, reply.ProtoId, reply.Body);
        }
    }

    private bool Send(KcpSession session, int protoId, byte[] body)
    {
        var message = Frame.CreateForKcp(protoId, body);
        if (message.Length > KcpSession.MaxMessageSize)
        {
            EngineLog.Warning($"{MessageCatalogue.NameOf(protoId)} is too long for the battle channel");
            return false;
        }

        var isDamaged = NetworkFaults.Happens(server.Faults.Damage);
        server.Show(isFromClient: false, isKcp: true, message, isDamaged ? FrameFate.Damaged : FrameFate.Passed);
        session.Send(isDamaged ? NetworkFaults.Damaged(message, from: 0) : message);
        return true;
    }

    private void Flush()
    {
        var pause = Math.Min(Now - flushedAt, LongestPause);
        flushedAt = Now;
        foreach (var channel in channels.Values)
        {
            channel.Silence += pause;
            if (channel.Silence > LongestSilence)
            {
                channel.Session = null;
            }

            channel.Session?.Update(Now);
        }
    }

    private void Transmit(ReadOnlySpan<byte> bytes, IPEndPoint client)
    {
        var faults = server.Faults;
        if (faults.IsSilent || NetworkFaults.Happens(faults.Loss))
        {
            return;
        }

        if (faults.Delay == TimeSpan.Zero)
        {
            SendTo(bytes, client);
            return;
        }

        var copy = bytes.ToArray();
        _ = Task.Delay(faults.Delay).ContinueWith(_ => SendTo(copy, client), TaskScheduler.Default);
    }

    private void SendTo(ReadOnlySpan<byte> bytes, IPEndPoint client)
    {
        try
        {
            socket.SendTo(bytes, SocketFlags.None, client);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The datagram is lost, which UDP allows.
        }
    }

    private sealed class Channel(Player player)
    {
        public Player Player { get; } = player;

        public IPEndPoint? Client { get; set; }

        public KcpSession? Session { get; set; }

        /// <summary>Milliseconds since the last datagram.</summary>
        public uint Silence { get; set; }
    }
}
