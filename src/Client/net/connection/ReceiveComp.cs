using System.Net.Sockets;
using NotListenProtoCategory = Orv.Config.NotListenProtoCategory;

namespace FleetClient;

/// <summary>
/// Receives frames on background threads. Drops corrupt, duplicate and unwanted messages and queues the rest for the main
/// thread. The end of a connection raises no event here: it is detected by the missing heartbeat reply.
/// </summary>
public sealed class ReceiveComp(DeliverComp deliverComp)
{
    private readonly Lock socketLock = new();
    private volatile Socket? socket;

    /// <summary>
    /// Starts to read from a new connection; null stops reading. Discards unread data of the old connection.
    /// </summary>
    internal void Init(Socket? socket)
    {
        lock (socketLock)
        {
            this.socket = socket;
        }

        if (socket is not null)
        {
            _ = ReceiveFrames(socket);
        }
    }

    private async Task ReceiveFrames(Socket socket)
    {
        await Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        var stream = new FrameStream();
        try
        {
            while (await socket.ReceiveAsync(stream.Space).ConfigureAwait(false) is > 0 and var count)
            {
                stream.Advance(count);
                if (!HandleFrames(socket, stream))
                {
                    return;
                }
            }
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
        {
            Logger.LogWarnUnlimited($"NetworkLog Receive Begin : {exception}");
        }
        catch (Exception exception)
        {
            Logger.LogErrorUnlimited($"NetworkLog Receive : {exception}");
        }
    }

    /// <summary>
    /// Handles all complete frames in the stream. Returns false if the connection is unusable or has been replaced.
    /// </summary>
    private bool HandleFrames(Socket socket, FrameStream stream)
    {
        while (this.socket == socket && stream.TryTake(out var frameBytes))
        {
            if (!Frame.TryRead(frameBytes, out var frame))
            {
                return false;
            }

            Handle(socket, frame);
        }

        if (stream.IsBroken)
        {
            EndSession(socket);
        }

        return !stream.IsBroken && this.socket == socket;
    }

    /// <summary>
    /// Ends the session after an error, unless the connection has been replaced: that would end the new session.
    /// </summary>
    private void EndSession(Socket socket)
    {
        lock (socketLock)
        {
            if (this.socket == socket)
            {
                NetworkManager.EndSessionWithError();
            }
        }
    }

    /// <summary>
    /// Checks a received frame and queues its message. Drops corrupt frames as if they had never arrived, so that the sender
    /// repeats them.
    /// </summary>
    private void Handle(Socket socket, Frame frame)
    {
        if (!frame.HasValidChecksum)
        {
            Logger.LogWarnUnlimited($"NetworkLog Receive : crc error : msgId({frame.MsgId}) : protoId({frame.ProtoId})");
        }
        else if (TryMarkReceived(socket, frame))
        {
            // Outside the lock, because this waits for message handlers, which may replace the connection.
            deliverComp.AddNetMsg(new NetMsg(frame.MsgId, frame.ProtoId, frame.Body.ToArray()));
        }
    }

    /// <summary>
    /// Marks a message as received. Returns false if it must not be delivered. Ignores messages of a replaced connection: a new
    /// session uses the same ids again, and would lose its own messages.
    /// </summary>
    private bool TryMarkReceived(Socket socket, Frame frame)
    {
        lock (socketLock)
        {
            if (this.socket != socket)
            {
                return false;
            }

            var (msgId, protoId) = (frame.MsgId, frame.ProtoId);
            var network = NetworkManager.Instance;
            network.OnReviceMsgId(msgId);
            if (msgId < 0)
            {
                network.LastPushIndex = msgId;
                network.AddPushMsgId(msgId);
            }

            // The server sends the position in the login queue repeatedly, with the id of a single request.
            if (NotListenProtoCategory.Instance?.Contain(protoId) == true
                || (protoId != ProtoIdDefine.LOGIN_QUEUE_INFO && network.IsReceivedMsgId(msgId)))
            {
                return false;
            }

            // Reset now, because push messages of the new session may follow immediately.
            if (protoId == ProtoIdDefine.LOGIN_RECONNECT && SessionReconnect.IsNewSession(frame.Body))
            {
                network.ClearPushState();
                network.IsReceivedMsgId(msgId);
            }

            return true;
        }
    }
}
