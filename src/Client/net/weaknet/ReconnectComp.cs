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
        EventManager.Instance.AddListener(EventIdDefine.SubThread_Network_Connect_State_Change, Refresh);
        EventManager.Instance.AddListener(EventIdDefine.WeekNet_IsNotWaitingNetMsg, Refresh);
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
                EventManager.Instance.TriggerEvent(
                    EventIdDefine.WaitType_Change, WaitTypeEnum.ReconnectNoNet, false);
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
        EventManager.Instance.TriggerEvent(EventIdDefine.WaitType_Change, sign, true);
        m_canReconnectCount--;
        m_connectComp.ConnectAgain(connectType);
    }

    public void Destroy()
    {
        EventManager.Instance.RemoveListener(EventIdDefine.SubThread_Network_Connect_State_Change, Refresh);
        EventManager.Instance.RemoveListener(EventIdDefine.WeekNet_IsNotWaitingNetMsg, Refresh);
        ResetCanReconnectCount();
    }

    private static void GiveUp()
    {
        if (NetworkManager.Instance.IsWaitingNetMsg())
        {
            var waiting = NetworkManager.Instance.GetWaitingNetMsgIdString();
            Logger.LogErrorUnlimited($"NetworkLog can not receive : m_protoId({waiting})");
        }

        EventManager.Instance.TriggerEvent(EventIdDefine.Network_ShowErrorMsgBox);
        EventManager.Instance.TriggerEvent(EventIdDefine.Network_DisconnectAndNotReconnect);
    }
}
