using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient;

/// <summary>
/// Brings a lost connection back, in a few attempts, and then tells the player that it can't. Main thread.
/// </summary>
public sealed class ReconnectComp
{
    private readonly ConnectComp connectComp;
    private int canReconnectCount;
    private double firstAttemptTime;

    /// <summary>The attempt that waits for its time; none when null.</summary>
    private (double Time, ConnectTypeEnum Type)? nextAttempt;

    public ReconnectComp(ConnectComp connectComp)
    {
        this.connectComp = connectComp;
        ResetCanReconnectCount();
        NetworkEvents.ConnectStateChanged.Listen(Refresh);
        NetworkEvents.NothingWaits.Listen(Refresh);
    }

    /// <summary>Whether the last disconnect is to be followed by a new connection.</summary>
    public bool IsAutoReconnect { get; set; }

    private bool IsDisconnected =>
        connectComp.ConnectState is ConnectStateEnum.Disconnect or ConnectStateEnum.Failure;

    public void ResetCanReconnectCount() => canReconnectCount = NetworkDefaultData.m_protoReconnectCountMax;

    /// <summary>
    /// Does what the state of the connection asks for. The attempts are only restored once every request has its reply,
    /// because a server that accepts connections and then says nothing is lost, too.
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

    /// <summary>Uses up one attempt, at once or when its time has come.</summary>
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

    /// <summary>Begins the attempt that is due.</summary>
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
    /// Seconds after the first attempt. A server that refuses at once may be starting again: with growing pauses the
    /// attempts last as long as those do that nobody answers.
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
