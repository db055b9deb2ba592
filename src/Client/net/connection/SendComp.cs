using System.Net.Sockets;

namespace FleetClient;

/// <summary>
/// Assigns message ids and sends messages one after another. Main thread only, except for the code that runs after a send
/// has completed.
/// </summary>
public sealed class SendComp
{
    private readonly MsgIdComp msgIdComp = new();
    private readonly Lock sendLock = new();
    private readonly Queue<byte[]> sendQueue = new();
    private Socket? socket;

    /// <summary>Number of bytes in the current send operation; 0 if idle.</summary>
    private int sendingByteCount;

    public SendComp() =>
        NetworkEvents.ReplyTimedOut.Listen(Resend);

    /// <summary>
    /// Switches to a new connection; null for none. Discards messages that are still queued for the old one.
    /// </summary>
    internal void Init(Socket? socket)
    {
        lock (sendLock)
        {
            this.socket = socket;
            sendingByteCount = 0;
            sendQueue.Clear();
        }
    }

    /// <summary>
    /// Sends a message. Does nothing if a request of this type is waiting for its reply and may not be sent in parallel.
    /// Requests that are resent automatically can also be sent while disconnected.
    /// </summary>
    /// <returns>The message id, which the reply repeats; 0 if the message wasn't sent.</returns>
    public int SendMessage(int protoId, byte[] body)
    {
        var network = NetworkManager.Instance;
        if ((protoId == ProtoIdDefine.ROLE_SWITCH_FB && socket is null)
            || (protoId != ProtoIdDefine.COMMON_HEART_BEAT && !network.CanSend(protoId)))
        {
            return 0;
        }

        var msgId = msgIdComp.Get();
        var frame = Frame.CreateForTcp(msgId, protoId, body);
        if (network.IsNeedWait(protoId))
        {
            network.RecordWaitingBackNetMsg(new NetMsg(msgId, protoId, frame));
        }

        Send(frame);
        return msgId;
    }

    public void Destroy()
    {
        NetworkEvents.ReplyTimedOut.Listen(Resend, isAdd: false);
        msgIdComp.Reset();
    }

    private void Resend(NetMsg request) => Send(request.m_msgBodyBytes);

    private void Send(byte[] frame)
    {
        Socket? socket;
        lock (sendLock)
        {
            socket = this.socket;
            if (socket is null || frame.Length == 0)
            {
                return;
            }

            if (sendingByteCount != 0)
            {
                sendQueue.Enqueue(frame);
                return;
            }

            sendingByteCount = frame.Length;
        }

        _ = SendExecute(socket, frame);
    }

    /// <summary>Sends a frame, then all frames that were queued in the meantime.</summary>
    private async Task SendExecute(Socket socket, byte[] frame)
    {
        var hasStartedSending = false;
        try
        {
            do
            {
                for (var offset = 0; offset < frame.Length;)
                {
                    hasStartedSending = false;
                    var sendTask = socket.SendAsync(frame.AsMemory(offset));
                    hasStartedSending = !sendTask.IsFaulted;
                    offset += await sendTask.ConfigureAwait(false);
                }
            }
            while (TryTakeNextFrame(socket, out frame));
        }
        catch (Exception exception)
        {
            HandleSendError(socket, hasStartedSending, exception);
        }
    }

    private bool TryTakeNextFrame(Socket socket, out byte[] frame)
    {
        lock (sendLock)
        {
            frame = [];
            if (this.socket != socket)
            {
                return false;
            }

            var hasNext = sendQueue.TryDequeue(out var nextFrame);
            frame = nextFrame ?? frame;
            sendingByteCount = frame.Length;
            return hasNext;
        }
    }

    /// <summary>
    /// Handles a failed send. If the connection was lost before the send began, reconnects. If it was lost during the send,
    /// ends the session.
    /// </summary>
    private void HandleSendError(Socket socket, bool hasStartedSending, Exception exception)
    {
        lock (sendLock)
        {
            if (this.socket != socket)
            {
                return;
            }

            if (exception is not (SocketException or ObjectDisposedException))
            {
                Logger.LogErrorUnlimited($"NetworkLog Send : {exception}");
            }

            if (hasStartedSending)
            {
                Logger.LogWarnUnlimited($"NetworkLog Send CB : Exception({exception})");
                NetworkManager.EndSessionWithError();
            }
            else
            {
                Logger.LogWarnUnlimited($"NetworkLog Send Execute : ({exception})");
                NetworkEvents.Disconnect.RaiseOnMainThread();
            }
        }
    }
}
