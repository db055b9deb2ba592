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
    /// Milliseconds without a datagram until a session is closed. Longer than clients usually hang: they don't notice that their
    /// session was closed, and ignore the messages of the next one until their own timeout.
    /// </summary>
    private const int SessionTimeout = 60_000;

    /// <summary>Milliseconds without a datagram after which nobody waits for a client that hangs.</summary>
    private const int HangTimeout = 4_000;

    /// <summary>Longest time in milliseconds that counts between two flushes, so that standby doesn't close sessions.</summary>
    private const int MaxFlushInterval = 1_000;

    private readonly GameServer server;
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    private readonly Dictionary<uint, Channel> channels = [];
    private readonly System.Threading.Timer flushTimer;
    private uint lastFlushTime;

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

        flushTimer = new System.Threading.Timer(_ => server.RunUnderLock(Flush));
        _ = Task.Run(Read);
    }

    public string Host => IPAddress.Loopback.ToString();

    public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;

    private static uint Now => (uint)(long)Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    /// <summary>Reserves a channel for a player and returns its conversation id.</summary>
    public int Open(Player player)
    {
        var conversationId = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        Open(player, (uint)conversationId);
        return conversationId;
    }

    /// <summary>Reserves a channel with a conversation id that the client already knows.</summary>
    internal void Open(Player player, uint conversationId)
    {
        channels[conversationId] = new Channel(player);
        flushTimer.Change(FlushMilliseconds, FlushMilliseconds);
    }

    public void Close(int conversationId) => channels.Remove((uint)conversationId);

    /// <summary>True if the client has received all messages or hangs, or if the channel isn't open.</summary>
    internal bool IsIdle(int conversationId) =>
        channels.GetValueOrDefault((uint)conversationId) is not { Session.IsIdle: false, Silence: < HangTimeout };

    /// <summary>
    /// Returns whether the client may have missed messages since the last call, because the session was restarted.
    /// </summary>
    internal bool TakeMessageLoss(int conversationId)
    {
        var channel = channels.GetValueOrDefault((uint)conversationId);
        var hasLostMessages = channel?.HasLostMessages == true;
        channel?.HasLostMessages = false;
        return hasLostMessages;
    }

    /// <summary>
    /// Sends an encoded message. Returns false if the channel isn't open or the message is too long for it.
    /// </summary>
    internal bool TryPush(int conversationId, int protoId, byte[] body)
    {
        if (channels.GetValueOrDefault((uint)conversationId) is not { Session: { } session })
        {
            return false;
        }

        return Send(session, protoId, body);
    }

    public void Dispose()
    {
        flushTimer.Dispose();
        socket.Dispose();
    }

    private async Task Read()
    {
        var buffer = new byte[65_536];
        var anyAddress = new IPEndPoint(IPAddress.Any, 0);
        while (true)
        {
            try
            {
                var datagram = await socket.ReceiveFromAsync(buffer, anyAddress);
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
        if (server.Faults.IsSilent || NetworkFaults.RollChance(server.Faults.PacketLossRate) || datagram.Length < sizeof(uint))
        {
            return;
        }

        var conversationId = BitConverter.ToUInt32(datagram.Span);
        server.RunUnderLock(() =>
        {
            if (channels.GetValueOrDefault(conversationId) is { } channel)
            {
                Handle(conversationId, channel, datagram.Span, client);
            }
        });
    }

    private void Handle(uint conversationId, Channel channel, ReadOnlySpan<byte> datagram, IPEndPoint client)
    {
        if (channel.Session is null || !client.Equals(channel.Client))
        {
            channel.HasLostMessages = channel.Client is not null;
            channel.Client = client;
            channel.Session = new KcpSession(conversationId, bytes => SendWithFaults(bytes, client));
        }

        channel.Silence = 0;
        channel.Session.Receive(datagram, Now);
        while (channel.Session?.TryTake(out var message) == true)
        {
            HandleMessage(channel, message);
        }

        channel.Session?.Flush(Now);
    }

    private void HandleMessage(Channel channel, ReadOnlySpan<byte> message)
    {
        var isAccepted = Frame.TryRead(message, out var frame) && frame.HasValidChecksum;
        server.ReportFrame(isFromClient: true, isKcp: true, message, isAccepted ? FrameStatus.Passed : FrameStatus.Ignored);
        if (!isAccepted)
        {
            return;
        }

        if (frame.ProtoId == ProtoIdDefine.COMMON_KCP_CLOSE)
        {
            channel.Session = null;
        }
        else if (server.HandleBattleMessage(channel.Player, frame) is { } reply)
        {
            Send(channel.Session!, reply.ProtoId, reply.Body);
        }
    }

    private bool Send(KcpSession session, int protoId, byte[] body)
    {
        var message = Frame.CreateForKcp(protoId, body);
        if (message.Length > KcpSession.MaxMessageSize)
        {
            EngineLog.Warning($"{MessageCatalogue.GetMessageName(protoId)} is too long for the battle channel");
            return false;
        }

        var isDamaged = NetworkFaults.RollChance(server.Faults.Damage);
        server.ReportFrame(isFromClient: false, isKcp: true, message, isDamaged ? FrameStatus.Damaged : FrameStatus.Passed);
        session.Send(isDamaged ? NetworkFaults.CreateDamagedCopy(message, firstIndex: 0) : message);
        return true;
    }

    private void Flush()
    {
        var elapsed = Math.Min(Now - lastFlushTime, MaxFlushInterval);
        lastFlushTime = Now;
        foreach (var channel in channels.Values)
        {
            channel.Silence += elapsed;
            if (channel.Silence > SessionTimeout)
            {
                channel.Session = null;
            }

            channel.Session?.Update(Now);
        }
    }

    private void SendWithFaults(ReadOnlySpan<byte> bytes, IPEndPoint client)
    {
        var faults = server.Faults;
        if (faults.IsSilent || NetworkFaults.RollChance(faults.PacketLossRate))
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

        /// <summary>True after a restart of the session, which loses what the client hadn't received.</summary>
        public bool HasLostMessages { get; set; }
    }
}
