using FleetEngine;
using Orv.Config;
using PB;
using static FleetClient.NetworkDefine;

namespace FleetClient;

/// <summary>
/// The client's line to the game server. Everything that others connect, send, ask or listen to goes through here; the
/// components do the work. Main thread, except for what <see cref="ReceiveComp"/> reports.
/// </summary>
public sealed partial class NetworkManager : BaseManager<NetworkManager>
{
    private PushReplyComp pushReplyComp = null!;
    private WeekNetComp weekNetComp = null!;
    private DeliverComp deliverComp = null!;
    private TcpClientSocket tcpClientSocket = null!;
    private KcpClientSocket kcpClientSocket = null!;
    private GameSession? session;
    private Dictionary<long, KcpMsg>? kcpMsgs;
    private volatile int lastPushIndex;

    /// <summary>Message id of the last push that arrived: negative, or 0 before the first.</summary>
    public int LastPushIndex
    {
        get => lastPushIndex;
        set => lastPushIndex = value;
    }

    public void Init()
    {
        if (m_isInit)
        {
            return;
        }

        // Their order is that of their listeners.
        pushReplyComp = new PushReplyComp();
        weekNetComp = new WeekNetComp();
        deliverComp = new DeliverComp();
        tcpClientSocket = new TcpClientSocket(deliverComp);
        kcpClientSocket = new KcpClientSocket(deliverComp);
        kcpMsgs = KcpMsgCategory.Instance?.GetAll();
        m_isInit = true;
        session = new GameSession(this, weekNetComp, deliverComp);

        // Ahead of the first login, whose reply would hold up the game while its readers are built.
        System.Threading.Tasks.Task.Run(static () => ProtobufNetUtil.WarmUp(typeof(S2CLogin)));
    }

    public override void Update()
    {
        if (m_isInit)
        {
            pushReplyComp.Update();
            tcpClientSocket.m_connectComp.Update();
            deliverComp.Update();
            weekNetComp.Update();
        }
    }

    public override void FixedUpdate()
    {
        if (m_isInit)
        {
            kcpClientSocket.Update();
        }
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        session?.Dispose();
        session = null;
        tcpClientSocket.Destroy();
        kcpClientSocket.Destroy();
        pushReplyComp.Destroy();
        deliverComp.Destroy();
        weekNetComp.Destroy();
        kcpMsgs = null;
        m_isInit = false;
    }

    public void Connect(string ip, int port, ConnectServerTypeEnum type) =>
        tcpClientSocket.m_connectComp.Connect(ip, port, type, ConnectTypeEnum.None);

    public ConnectStateEnum GetConnectState() => tcpClientSocket.m_connectComp.ConnectState;

    public bool IsConnectSuccess() => GetConnectState() == ConnectStateEnum.Success;

    public bool IsConnectGameServer() =>
        tcpClientSocket.m_connectComp.ConnectServerType == ConnectServerTypeEnum.GameServer;

    /// <summary>Whether the device is online, in whatever way.</summary>
    public bool IsNetworkReachability() => FleetEngine.Device.Reachability != Reachability.None;

    /// <summary>
    /// Tells a listener of every message of a kind, or no longer. One that can't be read ends the session.
    /// </summary>
    public void Listen<T>(int protoId, Action<T> listener, bool isAdd = true)
        where T : class
    {
        if (!m_isInit)
        {
            return;
        }

        if (isAdd)
        {
            deliverComp.m_deliverManager.AddListener(protoId, listener);
        }
        else
        {
            deliverComp.m_deliverManager.RemoveListener(protoId, listener);
        }
    }

    /// <summary>
    /// For scripts, and for those who keep the record: the listener decodes the body itself. All others
    /// <see cref="Listen{T}"/> the message.
    /// </summary>
    public void AddListener(int protoId, Action<NetMsg> listener)
    {
        if (m_isInit)
        {
            deliverComp.m_deliverManager.AddListener(protoId, listener);
        }
    }

    public void RemoveListener(int protoId, Action<NetMsg> listener)
    {
        if (m_isInit)
        {
            deliverComp.m_deliverManager.RemoveListener(protoId, listener);
        }
    }

    /// <summary>
    /// Sends over the battle channel what belongs there while that is connected, and all else over TCP.
    /// </summary>
    public void SendMessage<T>(int protoId, T message)
    {
        if (m_isInit && kcpClientSocket.IsUsable && kcpMsgs?.ContainsKey(protoId) == true)
        {
            SendMessageByKcp(protoId, message);
        }
        else
        {
            SendMessageForLua(protoId, ProtobufNetUtil.Serialize(message));
        }
    }

    public void SendMessageByKcp<T>(int protoId, T message) =>
        kcpClientSocket.SendMessage(protoId, ProtobufNetUtil.Serialize(message));

    /// <summary>Does nothing while there is no network client.</summary>
    public void SendMessageForLua(int protoId, byte[] body)
    {
        if (m_isInit)
        {
            tcpClientSocket.m_sendComp.SendMessage(protoId, body);
        }
    }

    /// <summary>Delivers a message as if it had been received.</summary>
    public void AddNetMsg(NetMsg msg)
    {
        if (m_isInit)
        {
            deliverComp.AddNetMsg(msg);
        }
    }

    public void CreateKcp(string host, int port, int conv) => kcpClientSocket.InitKcp(host, port, conv);

    public void DisconnectKcp() => kcpClientSocket.Dispose();

    /// <summary>Opens the battle channel anew, if there is an online battle.</summary>
    public void RecreateKcp()
    {
        if (Ports.Battle.EnterMessage is { nettingMode: 1 } battle)
        {
            DisconnectKcp();
            CreateKcp(battle.kcpHost ?? "", battle.kcpPort, battle.kcpConv);
        }
    }

    /// <summary>The battle channel has proved to be alive.</summary>
    public void SyncTime(FightTime time) => kcpClientSocket.SyncTime(time);

    /// <summary>How long a heartbeat takes there and back, in milliseconds.</summary>
    public int NetworkDelay_GetDelay() => HeartBeatManager.Instance.GetNetDelayTime();

    /// <summary>Tells the player that the network fails, and stays disconnected. Any thread.</summary>
    internal static void EndSessionWithError()
    {
        NetworkEvents.ShowError.RaiseSoon();
        NetworkEvents.DisconnectForGood.RaiseSoon();
    }
}
