using System.Net;
using System.Net.Sockets;
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// Low-latency KCP channel for online battles, in addition to the TCP connection. Opened when the battle starts, usable
/// after the server's first reply, and reopened when the server stops responding. Main thread only.
/// </summary>
public sealed class KcpClientSocket(DeliverComp deliverComp)
{
    private const float TimeSyncInterval = 2f;
    private const float MaxSilenceSeconds = 10f;

    private KcpUdpClient? kcpClient;
    private bool hasTimedOut;
    private byte[] timeRequestBytes = [];

    /// <summary>Seconds since the last sign of life from the server: the opening of the channel or a time reply.</summary>
    private float secondsSinceReply;

    /// <summary>Seconds since the last time request, which also serves as a heartbeat.</summary>
    private float secondsSinceRequest;

    /// <summary>True once any data has arrived since the channel was opened.</summary>
    public bool IsConnected { get; private set; }

    /// <summary>True if the channel is connected and the server is responding.</summary>
    public bool IsUsable => IsConnected && !hasTimedOut;

    /// <summary>
    /// Opens the channel. Call <see cref="Dispose"/> first if another one is open, because that also resets the timers.
    /// </summary>
    /// <param name="host">IP address; host names aren't resolved.</param>
    public void InitKcp(string host, int port, int conversationId)
    {
        var server = new IPEndPoint(IPAddress.Parse(host), port);
        kcpClient?.Dispose();
        kcpClient = null;
        try
        {
            kcpClient = new KcpUdpClient(server, (uint)conversationId, OnReceiveData);
        }
        catch (SocketException exception)
        {
            Logger.LogErrorUnlimited($"kcp : can not create : {exception.Message}");
        }

        (IsConnected, hasTimedOut) = (false, false);
        timeRequestBytes = ProtobufNetUtil.Serialize(new C2SFightTimeSync());
        SendMessage(ProtoIdDefine.FIGHT_TIME_SYNC, timeRequestBytes);
    }

    /// <summary>
    /// Sends and receives data, and reopens the channel if the server stops responding. Call in every physics step.
    /// </summary>
    public void Update()
    {
        if (Ports.Battle.IsOver)
        {
            return;
        }

        if (secondsSinceRequest >= TimeSyncInterval)
        {
            secondsSinceRequest = 0;
            SendMessage(ProtoIdDefine.FIGHT_TIME_SYNC, timeRequestBytes);
        }

        kcpClient?.Update();
        secondsSinceReply += Clock.PhysicsStep;
        secondsSinceRequest += Clock.PhysicsStep;
        if (secondsSinceReply >= MaxSilenceSeconds)
        {
            secondsSinceReply = 0;
            hasTimedOut = true;
            NetworkManager.Instance.RecreateKcp();
        }
    }

    /// <summary>Sends a message. Drops it if the channel isn't working.</summary>
    public void SendMessage(int protoId, byte[] body)
    {
        var frame = Frame.CreateForKcp(protoId, body);
        if (frame.Length > KcpSession.MaxMessageSize)
        {
            Logger.LogErrorUnlimited($"kcp : too long to be sent : {MessageCatalogue.GetMessageName(protoId)}");
        }
        else if (!hasTimedOut)
        {
            kcpClient?.Send(frame);
        }
    }

    /// <summary>Resets the timeout of the channel. Call when a time reply arrives.</summary>
    public void SyncTime(FightTime time) => secondsSinceReply = 0;

    /// <summary>Closes the channel, and notifies the server if it ever replied.</summary>
    public void Dispose()
    {
        if (IsConnected)
        {
            SendMessage(ProtoIdDefine.COMMON_KCP_CLOSE, ProtobufNetUtil.Serialize(new C2SKcpClose()));
        }

        kcpClient?.Dispose();
        kcpClient = null;
        (IsConnected, hasTimedOut, secondsSinceReply, secondsSinceRequest) = (false, false, 0, 0);
    }

    public void Destroy() => Dispose();

    private void OnReceiveData(ReadOnlySpan<byte> bytes)
    {
        IsConnected = true;
        if (!Frame.TryRead(bytes, out var frame) || NotListenProtoCategory.Instance?.Contain(frame.ProtoId) == true)
        {
            return;
        }

        if (!frame.HasValidChecksum)
        {
            Logger.LogErrorUnlimited($"kcp : crc error : msgId({frame.MsgId}) : protoId({frame.ProtoId})");
            return;
        }

        deliverComp.AddNetMsg(new NetMsg(0, frame.ProtoId, frame.Body.ToArray()));
    }
}
