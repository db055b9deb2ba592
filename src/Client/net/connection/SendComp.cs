using System.Net.Sockets;

namespace FleetClient;

/// <summary>
/// Numbers the messages and sends them in their order, one at a time. Main thread, except for what follows a finished
/// send.
/// </summary>
public sealed class SendComp
{
    private readonly MsgIdComp msgIdComp = new();
    private readonly Lock sendLock = new();
    private readonly Queue<byte[]> sendQueue = new();
    private Socket? socket;

    /// <summary>Bytes handed to the socket by the send under way; 0 when there is none.</summary>
    private int sendSize;

    public SendComp() =>
        NetworkEvents.ReplyIsLate.Listen(SendAgain);

    /// <summary>Takes a new connection, or none. What was still to be sent on the old one is dropped.</summary>
    internal void Init(Socket? socket)
    {
        lock (sendLock)
        {
            this.socket = socket;
            sendSize = 0;
            sendQueue.Clear();
        }
    }

    /// <summary>
    /// Sends a message, unless one of its kind still waits for a reply and may not be sent twice. A message that is
    /// sent again on a weak network also counts as sent while there is no connection.
    /// </summary>
    public void SendMessage(int protoId, byte[] body)
    {
        var network = NetworkManager.Instance;
        if ((protoId == ProtoIdDefine.ROLE_SWITCH_FB && socket is null)
            || (protoId != ProtoIdDefine.COMMON_HEART_BEAT && !network.CanSend(protoId)))
        {
            return;
        }

        var msgId = msgIdComp.Get();
        var frame = Frame.ForTcp(msgId, protoId, body);
        if (network.IsNeedWait(protoId))
        {
            network.RecordWaitingBackNetMsg(new NetMsg(msgId, protoId, frame));
        }

        Send(frame);
    }

    public void Destroy()
    {
        NetworkEvents.ReplyIsLate.Listen(SendAgain, isAdd: false);
        msgIdComp.Reset();
    }

    private void SendAgain(NetMsg request) => Send(request.m_msgBodyBytes);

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

            if (sendSize != 0)
            {
                sendQueue.Enqueue(frame);
                return;
            }

            sendSize = frame.Length;
        }

        _ = SendExecute(socket, frame);
    }

    /// <summary>Sends a frame, and then all that have queued up meanwhile.</summary>
    private async Task SendExecute(Socket socket, byte[] frame)
    {
        var isUnderWay = false;
        try
        {
            do
            {
                for (var offset = 0; offset < frame.Length;)
                {
                    isUnderWay = false;
                    var sending = socket.SendAsync(frame.AsMemory(offset));
                    isUnderWay = !sending.IsFaulted;
                    offset += await sending.ConfigureAwait(false);
                }
            }
            while (TakeNext(socket, out frame));
        }
        catch (Exception failure)
        {
            Fail(socket, isUnderWay, failure);
        }
    }

    private bool TakeNext(Socket socket, out byte[] frame)
    {
        lock (sendLock)
        {
            frame = [];
            if (this.socket != socket)
            {
                return false;
            }

            var hasNext = sendQueue.TryDequeue(out var next);
            frame = next ?? frame;
            sendSize = frame.Length;
            return hasNext;
        }
    }

    /// <summary>
    /// A connection that takes nothing more is replaced; one that breaks within a send ends the session.
    /// </summary>
    private void Fail(Socket socket, bool isUnderWay, Exception failure)
    {
        lock (sendLock)
        {
            if (this.socket != socket)
            {
                return;
            }

            if (failure is not (SocketException or ObjectDisposedException))
            {
                Logger.LogErrorUnlimited($"NetworkLog Send : {failure}");
            }

            if (isUnderWay)
            {
                Logger.LogWarnUnlimited($"NetworkLog Send CB : Exception({failure})");
                NetworkManager.EndSessionWithError();
            }
            else
            {
                Logger.LogWarnUnlimited($"NetworkLog Send Execute : ({failure})");
                NetworkEvents.Disconnect.RaiseSoon();
            }
        }
    }
}
