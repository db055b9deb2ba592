using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient;

/// <summary>
/// Reconnects after a lost connection. After a few failed attempts it gives up and informs the player. Main thread only.
/// </summary>
public sealed class ReconnectComp
{
    private readonly ConnectComp connectComp;
    private int canReconnectCount;
    private double firstAttemptTime;

    /// <summary>Time and type of the scheduled reconnect attempt. Null if there is none.</summary>
    private (double Time, ConnectTypeEnum Type)? nextAttempt;

    public ReconnectComp(ConnectComp connectComp)
    {
        this.connectComp = connectComp;
        ResetCanReconnectCount();
        NetworkEvents.ConnectStateChanged.Listen(Refresh);
        NetworkEvents.NothingWaits.Listen(Refresh);
    }

    /// <summary>True if the client should reconnect by itself after the connection was lost.</summary>
    public bool IsAutoReconnect { get; set; }

    private bool IsDisconnected =>
        connectComp.ConnectState is ConnectStateEnum.Disconnect or ConnectStateEnum.Failure;

    public void ResetCanReconnectCount() => canReconnectCount = NetworkDefaultData.m_protoReconnectCountMax;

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
        if (canReconnectCount <= 0)
        {
            GiveUp();
            return;
        }

        var sign = Device.Reachability == Reachability.None ? WaitTypeEnum.ReconnectNoNet : WaitTypeEnum.ReconnectNet;
        NetworkEvents.ShowWaiting.Raise(sign, true);
        var attempt = NetworkDefaultData.m_protoReconnectCountMax - canReconnectCount--;
        firstAttemptTime = attempt == 0 ? Clock.RealNow : firstAttemptTime;
        nextAttempt = (firstAttemptTime + EarliestStart(attempt), connectType);
        Update();
    }

    /// <summary>Starts the scheduled attempt when it is due.</summary>
    public void Update()
    {
        if (nextAttempt is not { } next || (Clock.RealNow < next.Time && IsDisconnected && IsAutoReconnect))
        {
            return;
        }

        nextAttempt = null;
        if (IsDisconnected && IsAutoReconnect)
        {
            connectComp.ConnectAgain(next.Type);
        }
    }

    public void Destroy()
    {
        NetworkEvents.ConnectStateChanged.Listen(Refresh, isAdd: false);
        NetworkEvents.NothingWaits.Listen(Refresh, isAdd: false);
        ResetCanReconnectCount();
    }

    /// <summary>
    /// Returns the start time of an attempt, in seconds after the first one. The pauses grow, so that a restarting server that
    /// refuses connections gets as much time as one that doesn't respond.
    /// </summary>
    private static double EarliestStart(int attempt)
    {
        var last = NetworkDefaultData.m_protoReconnectCountMax - 1;
        return attempt == 0
            ? 0
            : last * NetworkDefaultData.m_connect_ConnectTimeOutAdd * ((1 << attempt) - 1) / ((1 << last) - 1);
    }

    private static void GiveUp()
    {
        if (NetworkManager.Instance.IsWaitingNetMsg())
        {
            var waiting = NetworkManager.Instance.GetWaitingNetMsgIdString();
            Logger.LogErrorUnlimited($"NetworkLog can not receive : m_protoId({waiting})");
        }

        NetworkEvents.ShowError.Raise();
        NetworkEvents.DisconnectForGood.Raise();
    }
}
