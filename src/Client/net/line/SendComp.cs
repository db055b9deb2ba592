using System.Net.Sockets;

namespace FleetClient;

/// <summary>
/// Numbers the messages and sends them in their order, one at a time. Main thread, except for what follows a finished
/// send.
/// </summary>
public sealed class SendComp
{
    private readonly MsgIdComp m_msgIdComp = new();
    private readonly Lock m_sendLock = new();
    private readonly Queue<byte[]> m_sendQueue = new();
    private Socket? m_socket;

    /// <summary>Bytes handed to the socket by the send under way; 0 when there is none.</summary>
    private int m_sendSize;

    public SendComp() =>
        NetworkEvents.ReplyIsLate.Listen(SendAgain);

    /// <summary>Takes a new connection, or none. What was still to be sent on the old one is dropped.</summary>
    internal void Init(Socket? socket)
    {
        lock (m_sendLock)
        {
            m_socket = socket;
            m_sendSize = 0;
            m_sendQueue.Clear();
        }
    }

    /// <summary>
    /// Sends a message, unless one of its kind still waits for a reply and may not be sent twice. A message that is
    /// sent again on a weak network also counts as sent while there is no connection.
    /// </summary>
    public void SendMessage(int protoId, byte[] body)
    {
        var network = NetworkManager.Instance;
        if ((protoId == ProtoIdDefine.ROLE_SWITCH_FB && m_socket is null)
            || (protoId != ProtoIdDefine.COMMON_HEART_BEAT && !network.CanSend(protoId)))
        {
            return;
        }

        var msgId = m_msgIdComp.Get();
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
        m_msgIdComp.Reset();
    }

    private void SendAgain(NetMsg request) => Send(request.m_msgBodyBytes);

    private void Send(byte[] frame)
    {
        Socket? socket;
        lock (m_sendLock)
        {
            socket = m_socket;
            if (socket is null || frame.Length == 0)
            {
                return;
            }

            if (m_sendSize != 0)
            {
                m_sendQueue.Enqueue(frame);
                return;
            }

            m_sendSize = frame.Length;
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
        lock (m_sendLock)
        {
            frame = [];
            if (m_socket != socket)
            {
                return false;
            }

            var hasNext = m_sendQueue.TryDequeue(out var next);
            frame = next ?? frame;
            m_sendSize = frame.Length;
            return hasNext;
        }
    }

    /// <summary>
    /// A connection that takes nothing more is replaced; one that breaks within a send ends the session.
    /// </summary>
    private void Fail(Socket socket, bool isUnderWay, Exception failure)
    {
        lock (m_sendLock)
        {
            if (m_socket != socket)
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
