using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient;

/// <summary>
/// Reconnects after a lost connection. After a few failed attempts it gives up and informs the player. Main thread only.
/// </summary>
public sealed class ReconnectComp
{
    private readonly ConnectComp connectComp;
    private int remainingAttempts;
    private double firstAttemptTime;

    /// <summary>Time and type of the scheduled reconnect attempt. Null if there is none.</summary>
    private (double Time, ConnectTypeEnum Type)? nextAttempt;

    public ReconnectComp(ConnectComp connectComp)
    {
        this.connectComp = connectComp;
        ResetCanReconnectCount();
        NetworkEvents.ConnectStateChanged.Listen(Refresh);
        NetworkEvents.NoPendingRequests.Listen(Refresh);
    }

    /// <summary>True if the client should reconnect by itself after the connection was lost.</summary>
    public bool IsAutoReconnect { get; set; }

    private bool IsDisconnected =>
        connectComp.ConnectState is ConnectStateEnum.Disconnect or ConnectStateEnum.Failure;

    public void ResetCanReconnectCount() => remainingAttempts = NetworkDefaultData.m_protoReconnectCountMax;

    /// <summary>
    /// Starts to reconnect if the connection was lost. Resets the number of attempts only when no request is waiting for
    /// a reply: a server that accepts connections but never replies must count as lost too.
    /// </summary>
    public void Refresh()
    {
        if (IsDisconnected && IsAutoReconnect && nextAttempt is null)
        {
            Reconnect(ConnectTypeEnum.ManualReconnect);
        }
        else if (connectComp.ConnectState == ConnectStateEnum.Success && !NetworkManager.Instance.IsWaitingNetMsg())
        {
            ResetCanReconnectCount();
            NetworkEvents.ShowWaiting.Raise(WaitTypeEnum.ReconnectNoNet, false);
        }
    }

    /// <summary>Schedules one reconnect attempt, which may start immediately.</summary>
    public void Reconnect(ConnectTypeEnum connectType)
    {
        if (remainingAttempts <= 0)
        {
            ReportConnectionLost();
            return;
        }

        var waitType = Device.Reachability == Reachability.None ? WaitTypeEnum.ReconnectNoNet : WaitTypeEnum.ReconnectNet;
        NetworkEvents.ShowWaiting.Raise(waitType, true);
        var attempt = NetworkDefaultData.m_protoReconnectCountMax - remainingAttempts--;
        firstAttemptTime = attempt == 0 ? Clock.RealNow : firstAttemptTime;
        nextAttempt = (firstAttemptTime + GetStartOffset(attempt), connectType);
        Update();
    }

    /// <summary>Starts the scheduled attempt when it is due.</summary>
    public void Update()
    {
        if (nextAttempt is not { } attempt || (Clock.RealNow < attempt.Time && IsDisconnected && IsAutoReconnect))
        {
            return;
        }

        nextAttempt = null;
        if (IsDisconnected && IsAutoReconnect)
        {
            connectComp.Reconnect(attempt.Type);
        }
    }

    public void Destroy()
    {
        NetworkEvents.ConnectStateChanged.Listen(Refresh, isAdd: false);
        NetworkEvents.NoPendingRequests.Listen(Refresh, isAdd: false);
        ResetCanReconnectCount();
    }

    /// <summary>
    /// Returns the start time of an attempt, in seconds after the first one. The pauses grow, so that a restarting server that
    /// refuses connections gets as much time as one that doesn't respond.
    /// </summary>
    private static double GetStartOffset(int attempt)
    {
        var lastAttempt = NetworkDefaultData.m_protoReconnectCountMax - 1;
        return attempt == 0
            ? 0
            : lastAttempt * NetworkDefaultData.m_connect_ConnectTimeOutAdd * ((1 << attempt) - 1) / ((1 << lastAttempt) - 1);
    }

    private static void ReportConnectionLost()
    {
        if (NetworkManager.Instance.IsWaitingNetMsg())
        {
            var pendingRequests = NetworkManager.Instance.GetWaitingNetMsgIdString();
            Logger.LogErrorUnlimited($"NetworkLog can not receive : m_protoId({pendingRequests})");
        }

        NetworkEvents.ShowError.Raise();
        NetworkEvents.DisconnectPermanently.Raise();
    }
}
