using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient;

/// <summary>
/// Brings a lost connection back, in a few attempts, and then tells the player that it can't. Main thread.
/// </summary>
public sealed class ReconnectComp
{
    private readonly ConnectComp m_connectComp;
    private int m_canReconnectCount;

    public ReconnectComp(ConnectComp connectComp)
    {
        m_connectComp = connectComp;
        ResetCanReconnectCount();
        NetworkEvents.ConnectStateChanged.Listen(Refresh);
        NetworkEvents.NothingWaits.Listen(Refresh);
    }

    /// <summary>Whether the last disconnect is to be followed by a new connection.</summary>
    public bool IsAutoReconnect { get; set; }

    public void ResetCanReconnectCount() => m_canReconnectCount = NetworkDefaultData.m_protoReconnectCountMax;

    /// <summary>
    /// Does what the state of the connection asks for. The attempts are only restored once every request has its reply,
    /// because a server that accepts connections and then says nothing is lost, too.
    /// </summary>
    public void Refresh()
    {
        switch (m_connectComp.ConnectState)
        {
            case ConnectStateEnum.Disconnect or ConnectStateEnum.Failure when IsAutoReconnect:
                Reconnect(ConnectTypeEnum.ManualReconnect);
                break;
            case ConnectStateEnum.Success when !NetworkManager.Instance.IsWaitingNetMsg():
                ResetCanReconnectCount();
                NetworkEvents.ShowWaiting.Raise(WaitTypeEnum.ReconnectNoNet, false);
                break;
        }
    }

    public void Reconnect(ConnectTypeEnum connectType)
    {
        if (m_canReconnectCount <= 0)
        {
            GiveUp();
            return;
        }

        var sign = Device.Reachability == Reachability.None ? WaitTypeEnum.ReconnectNoNet : WaitTypeEnum.ReconnectNet;
        NetworkEvents.ShowWaiting.Raise(sign, true);
        m_canReconnectCount--;
        m_connectComp.ConnectAgain(connectType);
    }

    public void Destroy()
    {
        NetworkEvents.ConnectStateChanged.Listen(Refresh, isAdd: false);
        NetworkEvents.NothingWaits.Listen(Refresh, isAdd: false);
        ResetCanReconnectCount();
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
