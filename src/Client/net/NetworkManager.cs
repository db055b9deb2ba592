using FleetEngine;
using Orv.Config;
using PB;
using static FleetClient.NetworkDefine;

namespace FleetClient;

/// <summary>
/// Facade of the client's connection to the game server: connecting, sending, requests and message handlers. Main thread
/// only, except for members called by <see cref="ReceiveComp"/>.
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

    /// <summary>Message id of the last push message received. Push ids are negative; 0 means none yet.</summary>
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

        // The order of creation determines the order in which their event listeners run.
        pushReplyComp = new PushReplyComp();
        weekNetComp = new WeekNetComp();
        deliverComp = new DeliverComp();
        tcpClientSocket = new TcpClientSocket(deliverComp);
        kcpClientSocket = new KcpClientSocket(deliverComp);
        kcpMsgs = KcpMsgCategory.Instance?.GetAll();
        m_isInit = true;
        session = new GameSession(this, weekNetComp, deliverComp);

        // Build the deserialisers now: doing it at the first login reply would freeze the game.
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

    /// <inheritdoc cref="ConnectComp.IsLocalServer"/>
    public bool IsLocalServer() => m_isInit && tcpClientSocket.m_connectComp.IsLocalServer;

    /// <summary>True if the device has any network connection.</summary>
    public bool IsNetworkReachability() => FleetEngine.Device.Reachability != Reachability.None;

    /// <summary>Adds or removes a handler for a message type. A message that can't be decoded ends the session.</summary>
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
    /// Adds a handler that receives the encoded message. For scripts and for code that stores the bytes; use
    /// <see cref="Listen{T}"/> everywhere else.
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

    /// <summary>Sends a message. Battle messages use the KCP channel while it is connected, all others TCP.</summary>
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

    /// <summary>Sends an encoded message over TCP. Does nothing if the manager isn't initialised.</summary>
    /// <inheritdoc cref="SendComp.SendMessage" path="/returns"/>
    public int SendMessageForLua(int protoId, byte[] body) =>
        m_isInit ? tcpClientSocket.m_sendComp.SendMessage(protoId, body) : 0;

    /// <summary>Handles a message as if it had been received.</summary>
    public void AddNetMsg(NetMsg message)
    {
        if (m_isInit)
        {
            deliverComp.AddNetMsg(message);
        }
    }

    public void CreateKcp(string host, int port, int conv) => kcpClientSocket.InitKcp(host, port, conv);

    public void DisconnectKcp() => kcpClientSocket.Dispose();

    /// <summary>Reopens the KCP channel if an online battle is in progress.</summary>
    public void RecreateKcp()
    {
        if (Ports.Battle.EnterMessage is { nettingMode: 1 } battle)
        {
            DisconnectKcp();
            CreateKcp(battle.kcpHost ?? "", battle.kcpPort, battle.kcpConv);
        }
    }

    /// <summary>
    /// Resets the timeout of the KCP channel. Call when a time reply arrives, which proves that the channel works.
    /// </summary>
    public void SyncTime(FightTime time) => kcpClientSocket.SyncTime(time);

    /// <summary>Round-trip time of the last heartbeat in milliseconds.</summary>
    public int NetworkDelay_GetDelay() => HeartBeatManager.Instance.GetNetDelayTime();

    /// <summary>Shows a network error to the player and disconnects without reconnecting. Thread-safe.</summary>
    internal static void EndSessionWithError()
    {
        NetworkEvents.ShowError.RaiseOnMainThread();
        NetworkEvents.DisconnectPermanently.RaiseOnMainThread();
    }
}
