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
    private const float LongestSilence = 10f;

    private KcpUdpClient? kcpClient;
    private bool isTimeout;
    private byte[] syncTimeBytes = [];

    /// <summary>Seconds since the last sign of life from the server: the opening of the channel or a time reply.</summary>
    private float curTime;

    /// <summary>Seconds since the last time request, which also serves as a heartbeat.</summary>
    private float heartBeatTime;

    /// <summary>True once any data has arrived since the channel was opened.</summary>
    public bool IsConnected { get; private set; }

    /// <summary>True if the channel is connected and the server is responding.</summary>
    public bool IsUsable => IsConnected && !isTimeout;

    /// <summary>
    /// Opens the channel. Call <see cref="Dispose"/> first if another one is open, because that also resets the timers.
    /// </summary>
    /// <param name="host">IP address; host names aren't resolved.</param>
    public void InitKcp(string host, int port, int conv)
    {
        var server = new IPEndPoint(IPAddress.Parse(host), port);
        kcpClient?.Dispose();
        kcpClient = null;
        try
        {
            kcpClient = new KcpUdpClient(server, (uint)conv, OnReceiveData);
        }
        catch (SocketException failure)
        {
            Logger.LogErrorUnlimited($"kcp : can not create : {failure.Message}");
        }

        (IsConnected, isTimeout) = (false, false);
        syncTimeBytes = ProtobufNetUtil.Serialize(new C2SFightTimeSync());
        SendMessage(ProtoIdDefine.FIGHT_TIME_SYNC, syncTimeBytes);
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

        if (heartBeatTime >= TimeSyncInterval)
        {
            heartBeatTime = 0;
            SendMessage(ProtoIdDefine.FIGHT_TIME_SYNC, syncTimeBytes);
        }

        kcpClient?.Update();
        curTime += Clock.PhysicsStep;
        heartBeatTime += Clock.PhysicsStep;
        if (curTime >= LongestSilence)
        {
            curTime = 0;
            isTimeout = true;
            NetworkManager.Instance.RecreateKcp();
        }
    }

    /// <summary>Sends a message. Drops it if the channel isn't working.</summary>
    public void SendMessage(int protoId, byte[] body)
    {
        var frame = Frame.ForKcp(protoId, body);
        if (frame.Length > KcpSession.LongestMessage)
        {
            Logger.LogErrorUnlimited($"kcp : too long to be sent : {MessageCatalogue.NameOf(protoId)}");
        }
        else if (!isTimeout)
        {
            kcpClient?.Send(frame);
        }
    }

    /// <summary>Resets the timeout of the channel. Call when a time reply arrives.</summary>
    public void SyncTime(FightTime time) => curTime = 0;

    /// <summary>Closes the channel, and notifies the server if it ever replied.</summary>
    public void Dispose()
    {
        if (IsConnected)
        {
            SendMessage(ProtoIdDefine.COMMON_KCP_CLOSE, ProtobufNetUtil.Serialize(new C2SKcpClose()));
        }

        kcpClient?.Dispose();
        kcpClient = null;
        (IsConnected, isTimeout, curTime, heartBeatTime) = (false, false, 0, 0);
    }

    public void Destroy() => Dispose();

    private void OnReceiveData(ReadOnlySpan<byte> bytes)
    {
        IsConnected = true;
        if (!Frame.TryRead(bytes, out var frame) || NotListenProtoCategory.Instance?.Contain(frame.ProtoId) == true)
        {
            return;
        }

        if (!frame.IsIntact)
        {
            Logger.LogErrorUnlimited($"kcp : crc error : msgId({frame.MsgId}) : protoId({frame.ProtoId})");
            return;
        }

        deliverComp.AddNetMsg(new NetMsg(0, frame.ProtoId, frame.Body.ToArray()));
    }
}
