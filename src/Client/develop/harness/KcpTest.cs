using System.Net;
using System.Net.Sockets;
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Test panel that sends a "like" to a player over KCP and over the game server's connection, and logs the replies.
/// </summary>
public sealed class KcpTest : GuiPanel, IFrameUpdate
{
    private const long LikedPlayerId = 666;

    /// <summary>KCP conversation id. Constant, so that recordings of different runs can be compared.</summary>
    private const uint ConversationId = 0;

    private KcpUdpClient? kcpClient;
    private int pendingReplies;

    /// <summary>Server to test. Can be changed until the component starts.</summary>
    public IPEndPoint end { get; set; } = null!;

    /// <summary>Local port; 0 for any free one. Can be changed until the component starts.</summary>
    public int LocalPort { get; set; } = 40001;

    protected override Vector2 Corner => new(100f, 170f);

    protected override float Width => 420f;

    public void FrameUpdate() => kcpClient?.Update();

    /// <summary>Sends a frame over KCP. The next received frame is treated as its reply.</summary>
    public void Send(byte[] bytes)
    {
        EngineLog.Info($"发送一条消息,length{bytes.Length},\n {FormatBytes(bytes)} ");
        kcpClient?.Send(bytes);
        EngineLog.Info($"send result:{(kcpClient is null ? 0 : bytes.Length)}");
        pendingReplies++;
    }

    public void OnReceiveData(byte[] bytes)
    {
        EngineLog.Info($"收到服务器回复:    {bytes.Length} \n{FormatBytes(bytes)}");
        if (pendingReplies == 0)
        {
            return;
        }

        pendingReplies--;
        if (!Frame.TryRead(bytes, out var frame))
        {
            EngineLog.Warning($"The reply is too short for a message: {bytes.Length} bytes");
            return;
        }

        EngineLog.Info($"back like data, {ProtobufNetUtil.Deserialize<S2CLike>(frame.Body.ToArray())?.roleId}");
    }

    protected override void OnCreated() => end = HarnessSettings.KcpServer;

    protected override void OnStarted()
    {
        try
        {
            kcpClient = new KcpUdpClient(end, ConversationId, bytes => OnReceiveData(bytes.ToArray()), LocalPort);
        }
        catch (SocketException exception)
        {
            EngineLog.Error($"error:{exception}");
        }
    }

    protected override void OnDestroyed()
    {
        kcpClient?.Dispose();
        base.OnDestroyed();
    }

    protected override void DrawGui(Gui gui)
    {
        if (gui.Button("测试KCP发点赞"))
        {
            EngineLog.Info($"kcp send {ProtoIdDefine.ROLE_LIKE}:C2SLike");
            Send(Frame.CreateForKcp(
                ProtoIdDefine.ROLE_LIKE, ProtobufNetUtil.Serialize(new C2SLike { roleId = LikedPlayerId })));
        }

        gui.Button("测试KCP发中文");
        if (gui.Button("TcpLike"))
        {
            NetworkManager.Instance.SendMessage(ProtoIdDefine.ROLE_LIKE, new C2SLike { roleId = LikedPlayerId });
        }
    }

    private static string FormatBytes(byte[] bytes) => $"[{string.Join(',', bytes)}]";
}
