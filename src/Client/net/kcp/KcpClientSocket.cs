using System.Net;
using System.Net.Sockets;
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>
/// The quick line of an online battle beside the connection to the game server. It is open from the battle's beginning,
/// usable once the server has answered, and replaced when the server falls silent. Main thread.
/// </summary>
public sealed class KcpClientSocket(DeliverComp deliverComp)
{
    private const float TimeSyncInterval = 2f;
    private const float LongestSilence = 10f;

    private KcpUdpClient? kcpClient;
    private bool isTimeout;
    private byte[] syncTimeBytes = [];

    /// <summary>Seconds since the opening or the last answer to a time request.</summary>
    private float curTime;

    /// <summary>Seconds since the last time request.</summary>
    private float heartBeatTime;

    /// <summary>Whether anything has arrived since the opening.</summary>
    public bool IsConnected { get; private set; }

    /// <summary>Whether messages sent now are likely to arrive.</summary>
    public bool IsUsable => IsConnected && !isTimeout;

    /// <summary>Opens the channel. Close the one before first: that also resets its timers.</summary>
    /// <param name="host">An address, not a name.</param>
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

    /// <summary>One physics step.</summary>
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

    /// <summary>Sends a message, or drops it while there is no working channel.</summary>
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

    /// <summary>Notes an answer to a time request.</summary>
    public void SyncTime(FightTime time) => curTime = 0;

    /// <summary>Closes the channel. The server is told if it ever answered.</summary>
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
