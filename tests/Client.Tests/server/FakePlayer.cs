/*
 * A plain TCP socket speaks the game's protocol here, so that a test can have further players
 * beside the real client. A constructor logs in with a fresh token or resumes the session of an
 * earlier instance. Sending numbers and frames a message, and Wait reads frames from the socket
 * until the wanted one appears. Nothing is read in the background, so hits are recorded only while
 * a Wait runs.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Simulated player without a game client: tests send its messages and wait for the replies.</summary>
internal sealed class FakePlayer : IDisposable
{
    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(40);

    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    private readonly FrameStream stream = new();
    /// <summary>
    /// Belongs to one connection: a resumed player starts with an empty set and accepts pushes that
    /// its predecessor has already seen.
    /// </summary>
    private readonly HashSet<int> handledPushes = [];
    private int lastMessageId;

    public FakePlayer(GameServer server, long accountId)
    {
        var token = "";
        // The token is created under the server's lock, since the server may be using its players
        // at the same time.
        server.RunUnderLock(() => token = server.Players.CreateLoginToken(accountId));
        Connect(server.Port);
        AccountId = accountId;
        Token = SendRequest<S2CLogin>(ProtoIdDefine.LOGIN_LOGIN, new C2SLogin { accountId = accountId, token = token }).token!;
    }

    private FakePlayer(int port, FakePlayer previous)
    {
        Connect(port);
        (AccountId, Token, lastMessageId) = (previous.AccountId, previous.Token, previous.lastMessageId);
        // The message number has to be copied before this request, which continues the count of
        // the old connection.
        Return = SendRequest<S2CReconnect>(
            ProtoIdDefine.LOGIN_RECONNECT, new C2SReconnect { accountId = AccountId, token = Token }).result;
    }

    public long AccountId { get; }

    /// <summary>
    /// Set only by resuming a session; after a normal login it keeps its default value.
    /// </summary>
    public ReconnectResult Return { get; }

    private string Token { get; }

    /// <summary>Results of all hits received so far, in order.</summary>
    public List<string> Hits { get; } = [];

    /// <summary>Resumes the session over a new connection.</summary>
    public FakePlayer Reconnect(int port) => new(port, this);

    public void Send<T>(int protoId, T message) =>
        socket.Send(Frame.CreateForTcp(++lastMessageId, protoId, ProtobufNetUtil.Serialize(message)));

    public T SendRequest<T>(int protoId, object request)
    {
        using var body = new MemoryStream();
        ProtoBuf.Serializer.Serialize(body, request);
        socket.Send(Frame.CreateForTcp(++lastMessageId, protoId, body.ToArray()));
        return Wait<T>(protoId);
    }

    /// <summary>Waits for the next message with this protocol id and skips all others, except that it records hits.</summary>
    public T Wait<T>(int protoId)
    {
        // The limit is checked between reads, and a single read can block for up to 40 seconds
        // itself.
        for (var stopwatch = Stopwatch.StartNew(); stopwatch.Elapsed < timeout;)
        {
            // Frames left over from an earlier Wait are taken before the socket is read again, as
            // one read can bring several.
            while (stream.TryTake(out var bytes))
            {
                Assert.True(Frame.TryRead(bytes, out var frame) && frame.HasValidChecksum);

                // The server repeats pushes that aren't confirmed.
                if (frame.MsgId < 0 && !handledPushes.Add(frame.MsgId))
                {
                    continue;
                }

                if (frame.ProtoId == protoId)
                {
                    return ProtobufNetUtil.Decode<T>(frame.Body);
                }

                // Reached only if hits aren't what the caller waits for; otherwise the frame is
                // returned and not recorded.
                if (frame.ProtoId == ProtoIdDefine.FIGHT_HIT_TARGET)
                {
                    // Ship 5 hitting target 9 with an item of id 1 and value 30 gives "5 > 9:
                    // 1=30".
                    Hits.AddRange(ProtobufNetUtil.Decode<S2CFightHitTarget>(frame.Body).result.SelectMany(static hit =>
                        hit.hitItem.Select(item => $"{hit.atkShipId} > {hit.targetId}: {item.id}={item.value}")));
                }
            }

            stream.Advance(socket.Receive(stream.Space.Span));
        }

        throw new TimeoutException($"{AccountId} has waited for {protoId} in vain.");
    }

    public void Dispose() => socket.Dispose();

    private void Connect(int port)
    {
        socket.ReceiveTimeout = 40_000;
        socket.Connect(IPAddress.Loopback, port);
    }
}
