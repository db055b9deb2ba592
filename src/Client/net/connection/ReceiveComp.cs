using System.Net.Sockets;
using NotListenProtoCategory = Orv.Config.NotListenProtoCategory;

namespace FleetClient;

/// <summary>
/// Reads the connection on threads of its own and queues every message for delivery that is intact, wanted and new. A
/// connection that ends is announced by nobody: the unanswered heartbeat tells.
/// </summary>
public sealed class ReceiveComp(DeliverComp deliverComp)
{
    private readonly Lock replacing = new();
    private volatile Socket? socket;

    /// <summary>
    /// Reads a new connection from its beginning, or none. What is left of the old one no longer counts.
    /// </summary>
    internal void Init(Socket? socket)
    {
        lock (replacing)
        {
            this.socket = socket;
        }

        if (socket is not null)
        {
            _ = Receive(socket);
        }
    }

    private async Task Receive(Socket socket)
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
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException)
        {
            Logger.LogWarnUnlimited($"NetworkLog Receive Begin : {failure}");
        }
        catch (Exception failure)
        {
            Logger.LogErrorUnlimited($"NetworkLog Receive : {failure}");
        }
    }

    /// <summary>False when the connection is of no further use.</summary>
    private bool HandleFrames(Socket socket, FrameStream stream)
    {
        while (this.socket == socket && stream.TryTake(out var bytes))
        {
            if (!Frame.TryRead(bytes, out var frame))
            {
                return false;
            }

            Handle(frame);
        }

        if (stream.IsBroken)
        {
            EndSession(socket);
        }

        return !stream.IsBroken && this.socket == socket;
    }

    /// <summary>Nothing is said about a connection that has been replaced: it would end the new one.</summary>
    private void EndSession(Socket socket)
    {
        lock (replacing)
        {
            if (this.socket == socket)
            {
                NetworkManager.EndSessionWithError();
            }
        }
    }

    /// <summary>A damaged frame counts as never received, so that whoever sent it tries again.</summary>
    private void Handle(Frame frame)
    {
        var (msgId, protoId) = (frame.MsgId, frame.ProtoId);
        if (!frame.IsIntact)
        {
            Logger.LogWarnUnlimited($"NetworkLog Receive : crc error : msgId({msgId}) : protoId({protoId})");
            return;
        }

        var network = NetworkManager.Instance;
        network.OnReviceMsgId(msgId);
        if (msgId < 0)
        {
            network.LastPushIndex = msgId;
            network.AddPushMsgId(msgId);
        }

        if (NotListenProtoCategory.Instance?.Contain(protoId) == true)
        {
            return;
        }

        // The place in the login queue is told again and again in answer to one request.
        if (protoId == ProtoIdDefine.LOGIN_QUEUE_INFO || !network.IsReceivedMsgId(msgId))
        {
            // Pushes of the new session may be right behind this reply.
            if (protoId == ProtoIdDefine.LOGIN_RECONNECT && SessionReconnect.IsNewSession(frame.Body))
            {
                network.ForgetPushes();
                network.IsReceivedMsgId(msgId);
            }

            deliverComp.AddNetMsg(new NetMsg(msgId, protoId, frame.Body.ToArray()));
        }
    }
}
