using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Sends heartbeats to the game server, reports a lost connection when the reply is missing, and provides the server
/// time. Main thread only.
/// </summary>
public sealed class HeartBeatManager : BaseManager<HeartBeatManager>
{
    private const double NoTimeOut = -1;
    private const int DefaultDelay = 100;

    private readonly C2SHeartBeat c2sHeartBeat = new();
    private float secondsSinceSync;
    private long lastServerTime;
    private NetDelayComp netDelayComp = new();

    /// <summary>Server time in milliseconds. Between server messages it advances with the scaled game time.</summary>
    public long ServerTpMsec
    {
        get => lastServerTime + (long)(secondsSinceSync * 1000.0);
        set
        {
            lastServerTime = value;
            ResetDeltaTimeAdd();
        }
    }

    public long ServerTpSec => ServerTpMsec / 1000;

    public bool IsConnectGameServerSuccess { get; private set; }

    /// <summary>True if heartbeats are sent. False before the login and during a reconnect.</summary>
    public bool IsCanSend { get; private set; }

    /// <summary>Real time in seconds at which the next heartbeat is due.</summary>
    public double NextSendHeartBeatTime { get; private set; }

    /// <summary>
    /// Real time in seconds at which the current heartbeat times out. Negative if no heartbeat is waiting for a reply.
    /// </summary>
    public double HeartbeatTimeOut { get; private set; } = NoTimeOut;

    public void Init()
    {
        if (m_isInit)
        {
            return;
        }

        m_isInit = true;
        netDelayComp = new NetDelayComp();
        ServerTpMsec = 0;
        NetworkEvents.ConnectStateChanged.Listen(OnStateChange);
        NetworkEvents.StartHeartBeat.Listen(OnStart);
        NetworkManager.Instance.Listen<S2CHeartBeat>(ProtoIdDefine.COMMON_HEART_BEAT, S2CHeartBeat);
    }

    public override void Update()
    {
        if (!m_isInit)
        {
            return;
        }

        UpdateDeltaTimeAdd();
        var now = Clock.RealNow;
        var hasStalled = IsCanSend && now - NextSendHeartBeatTime > 2 * NetworkDefaultData.HeartbeatInterval;
        if (hasStalled || (HeartbeatTimeOut >= 0 && now > HeartbeatTimeOut))
        {
            IsCanSend = false;
            ResetHeartBeatTimeOutData();
            NetworkEvents.Disconnect.Raise();
        }

        if (IsConnectGameServerSuccess && IsCanSend && now > NextSendHeartBeatTime)
        {
            SendHeartBeat();
        }
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        m_isInit = false;
        NetworkEvents.ConnectStateChanged.Listen(OnStateChange, isAdd: false);
        NetworkEvents.StartHeartBeat.Listen(OnStart, isAdd: false);
        NetworkManager.Instance.Listen<S2CHeartBeat>(ProtoIdDefine.COMMON_HEART_BEAT, S2CHeartBeat, isAdd: false);
        (IsConnectGameServerSuccess, IsCanSend, NextSendHeartBeatTime) = (false, false, 0);
        ResetHeartBeatTimeOutData();
        ServerTpMsec = 0;
    }

    public void SetServerTpMsec(long value) => ServerTpMsec = value;

    /// <summary>Round-trip time of the last heartbeat in milliseconds.</summary>
    public int GetNetDelayTime() => m_isInit ? netDelayComp.m_netDelayTime : DefaultDelay;

    public void ResetHeartBeatTimeOutData() => HeartbeatTimeOut = NoTimeOut;

    public void ResetDeltaTimeAdd() => secondsSinceSync = 0;

    public void UpdateDeltaTimeAdd() => secondsSinceSync += Clock.Delta;

    private void OnStateChange()
    {
        IsConnectGameServerSuccess = NetworkManager.Instance is var network
            && network.IsConnectSuccess() && network.IsConnectGameServer();
        ResetHeartBeatTimeOutData();
    }

    private void OnStart(bool isEnabled)
    {
        IsCanSend = isEnabled;
        if (isEnabled)
        {
            SendHeartBeat();
        }
    }

    private void SendHeartBeat()
    {
        NextSendHeartBeatTime = Clock.RealNow + NetworkDefaultData.HeartbeatInterval;
        HeartbeatTimeOut = Clock.RealNow + NetworkDefaultData.HeartbeatTimeOutTV;
        netDelayComp.OnSend();
        NetworkManager.Instance.SendMessage(ProtoIdDefine.COMMON_HEART_BEAT, c2sHeartBeat);
    }

    private void S2CHeartBeat(S2CHeartBeat reply)
    {
        ServerTpMsec = reply.serverTime;
        ResetHeartBeatTimeOutData();
        netDelayComp.OnReceive();
    }
}
