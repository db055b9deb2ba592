/*
 * Tests two things side by side: a UDP round trip and the recorder of network messages. OnCreated
 * builds the socket, the recorder, the listeners and the controls; Begin then connects them to the
 * running servers, and FrameUpdate keeps the test player and the delivery going. UDP replies reach
 * the label through the listener on delivery. The recorder's files are written and read back only
 * when WriteFiles runs.
 */
using System.Globalization;
using FleetClient.LocalServer;
using FleetClient.Testing;
using FleetEngine;
using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>Sends a text over UDP and shows the reply. Also lists the frames in the recorder's files.</summary>
internal sealed class UdpAndRecorderPanel : Component, IFrameUpdate
{
    private const int MaxFrames = 9;
    private const int MaxLineLength = 110;

    private readonly DeliverComp delivery = new();
    private UdpClientSocket udpSocket = null!;
    private NetDebugComp recorder = null!;
    private TestPlayer player = null!;
    private InputField input = null!;
    private Label replyLabel = null!;
    private Label stateLabel = null!;
    private Label framesLabel = null!;

    /// <summary>
    /// Call once, after the component was added: it uses the socket that OnCreated makes.
    /// </summary>
    public void Begin(HarnessServers servers)
    {
        udpSocket.SetSocket("127.0.0.1", servers.Udp.Port);
        // The event is raised on the main thread, whichever thread the tap reports its data on.
        servers.Tap.DataReceived += static bytes =>
            EngineHost.Current.MainThread.Post(() => NetworkEvents.BytesReceived.Raise(bytes, bytes.Length));
        // The player gets the tap's port, so that its traffic reaches the DataReceived handler
        // above.
        player = new TestPlayer(servers.Game) { Port = servers.Tap.Port };
        player.LogIn();
    }

    public void FrameUpdate()
    {
        player.Update();
        delivery.Update();
        // The order matters: a missing connection is reported even when the recorder is enabled.
        stateLabel.Text = !NetworkManager.Instance.IsConnectSuccess() ? "未连接 Not connected"
            : recorder.m_isEnable ? "记录中 Recording"
            : "已连接 Connected: recording begins with a reconnect";
    }

    protected override void OnCreated()
    {
        udpSocket = new UdpClientSocket(delivery);
        recorder = new NetDebugComp();
        delivery.StartDelivery();
        // The reply has the same message id as the request that SendText sends.
        delivery.m_deliverManager.AddListener<S2CRoleRename>(
            ProtoIdDefine.ROLE_RENAME, message => replyLabel.Text = $"← {message.name}");
        NetworkManager.Instance.Listen<S2CLike>(
            ProtoIdDefine.ROLE_LIKE, static like => EngineLog.Info($"The game server answers a like of {like.roleId}"));

        var column = UiKit.Column(this, spacing: 14f);
        column.UiRect.Fill(40f, 30f, 40f, 30f);
        UiKit.Text(column, "UDP", UiTheme.TitleSize);
        var row = UiKit.Row(column);
        input = UiKit.StretchWidth(UiKit.Input(row, "text 文字"));
        input.Text = "舰队 fleet";
        UiKit.Button(row, "Send 发送", SendText);
        replyLabel = UiKit.Text(column, "←");

        UiKit.Text(column, "Recorder 记录", UiTheme.TitleSize);
        stateLabel = UiKit.Text(column, "", UiTheme.SmallSize);
        row = UiKit.Row(column);
        UiKit.StretchWidth(UiKit.Button(row, "Reconnect 重连", Reconnect));
        UiKit.StretchWidth(UiKit.Button(row, "Write files 写文件", WriteFiles));
        framesLabel = UiKit.Text(column, "", UiTheme.SmallSize, TextAnchor.UpperLeft);
    }

    protected override void OnDestroyed()
    {
        udpSocket.Destroy();
        recorder.Destroy();
    }

    /// <summary>Describes a recorded frame: message name, length and first bytes.</summary>
    private static string Describe(string line)
    {
        // A line holds decimal bytes separated by commas. Empty pieces are dropped, so "8,0,0,0,"
        // gives four bytes and the trailing comma does no harm.
        var bytes = line.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(static digits => byte.Parse(digits, CultureInfo.InvariantCulture)).ToArray();
        // The first four bytes are skipped before the frame is read. A frame that cannot be read
        // is listed as "?".
        var name = Frame.TryRead(bytes.AsSpan(sizeof(int)), out var frame) ? MessageCatalogue.GetMessageName(frame.ProtoId) : "?";
        // The byte count covers the whole frame, even when the text is cut at 110 characters.
        return $"{name}  {bytes.Length} bytes\n{(line.Length > MaxLineLength ? $"{line[..MaxLineLength]}…" : line)}";
    }

    private void SendText()
    {
        var buffer = new ByteBuffer();
        buffer.WriteBytes(ProtobufNetUtil.Serialize(new C2SRoleRename { name = input.Text }));
        udpSocket.SendMessage(ProtoIdDefine.ROLE_RENAME, buffer);
    }

    private void Reconnect()
    {
        // The recorder is told first, so that it is prepared when the disconnect is raised.
        recorder.OnNetworkReconnectStart();
        NetworkEvents.Disconnect.Raise();
    }

    private void WriteFiles()
    {
        // The files must be written before the line file is read back below.
        recorder.GenProtoByteRecordByte(recorder.m_sbByte);
        recorder.GenProtoByteRecordBinary(recorder.m_sbBinary);
        recorder.GenProtoByteRecordByteLine();
        recorder.GenProtoByteRecordBinaryLine();
        var lines = File.ReadAllLines(NetDebugComp.GetProtoByteRecordPathLine());
        // Newest first: of 12 recorded lines, the 12th down to the 4th are shown.
        framesLabel.Text = $"{NetDebugComp.GetProtoByteRecordPathLine()}\n" + (lines.Length == 0
            ? "没有记录 Nothing was recorded"
            : string.Join('\n', lines.TakeLast(MaxFrames).Reverse().Select(Describe)));
    }
}
