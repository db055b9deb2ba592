using System.Diagnostics;
using System.Runtime.CompilerServices;
using FleetClient.Testing;
using FleetEngine;
using Orv.Config;
using static FleetClient.NetworkDefine;

namespace FleetClient.Tests.Net;

/// <summary>
/// The network client in an engine whose clock the test controls. Data is sent over real sockets, so <see cref="WaitUntil"/> runs
/// frames without advancing the clock.
/// </summary>
internal sealed class NetworkRig : IDisposable
{
    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(20);

    public NetworkRig(
        int[]? resentProtoIds = null, int[]? repeatableProtoIds = null, int[]? kcpProtoIds = null, int[]? ignoredProtoIds = null)
    {
        WeekNet[] rows =
        [
            .. (resentProtoIds ?? []).Select(id => new WeekNet { protoId = id }),
            .. (repeatableProtoIds ?? []).Select(id => new WeekNet { protoId = id, canMultiSend = 1 }),
        ];
        Load(new WeekNetCategory(), table => table.list.AddRange(rows));
        Load(new KcpMsgCategory(), table => table.list.AddRange((kcpProtoIds ?? []).Select(id => new KcpMsg { Id = id })));
        Load(new NotListenProtoCategory(), table =>
            table.list.AddRange((ignoredProtoIds ?? []).Select(id => new NotListenProto { protoId = id })));

        XmlSetting.Instance.m_isStartGuide = false;
        Ports.Set(FakePorts);
        new SceneObject("client").AddComponent<NetworkOnlyClient>();
        CommonEvents.ShowTopPopup.Listen(popup =>
        {
            FakePorts.Calls.Add($"popup: {popup.m_contentText}");
            PressOk = popup.m_actionButtonOk;
        });
    }

    public TestHost Host { get; } = TestHost.Create();

    public NetworkManager Client { get; } = NetworkManager.Instance;

    public FakePorts FakePorts { get; } = new();

    /// <summary>Action of the last popup's OK button.</summary>
    public Action? PressOk { get; private set; }

    /// <summary>Records the times at which an event without arguments is raised.</summary>
    public List<string> RecordTimes(EventId eventId)
    {
        var times = new List<string>();
        eventId.Listen(() => times.Add($"{Clock.RealNow:0.0##}"));
        return times;
    }

    /// <summary>Records every delivered message with this protocol id.</summary>
    public List<NetMsg> RecordMessages(int protoId)
    {
        var messages = new List<NetMsg>();
        Client.AddListener(protoId, messages.Add);
        return messages;
    }

    public void Connect(int port, ConnectStateEnum expectedState = ConnectStateEnum.Success)
    {
        Client.Connect("127.0.0.1", port, ConnectServerTypeEnum.GameServer);
        WaitUntil(() => Client.GetConnectState() == expectedState);
        Host.RunFrames(1, 0);
    }

    /// <param name="clockSpeed">
    /// Above 0 for what needs both replies and time, such as sending again. The clock follows the real one, so that a
    /// busy machine, which delays the replies, delays it as well.
    /// </param>
    public void WaitUntil(
        Func<bool> condition, double clockSpeed = 0,
        [CallerArgumentExpression(nameof(condition))] string conditionText = "")
    {
        var startTimestamp = Stopwatch.GetTimestamp();
        var lastTimestamp = startTimestamp;
        while (!condition())
        {
            Assert.True(Stopwatch.GetElapsedTime(startTimestamp) < timeout, $"Waited in vain for {conditionText}");
            Thread.Yield();
            var now = Stopwatch.GetTimestamp();
            var elapsed = Stopwatch.GetElapsedTime(lastTimestamp, now).TotalSeconds;
            Host.RunFrames(1, Math.Min(elapsed * clockSpeed, 0.125));
            lastTimestamp = now;
        }
    }

    /// <summary>
    /// Advances the clock in steps of 1/8 s, which floats represent exactly. Waits for the replies to heartbeats in between.
    /// </summary>
    public void AdvanceClock(double seconds, bool waitsForReplies = true)
    {
        for (var steps = (int)(seconds * 8); steps > 0; steps--)
        {
            Host.RunFrames(1, 0.125);
            if (waitsForReplies)
            {
                WaitUntil(() => HeartBeatManager.Instance.HeartbeatTimeOut < 0);
            }
        }
    }

    public void Dispose()
    {
        Host.Dispose();
        Ports.Set(new NullPorts());
        XmlSetting.Instance.isLog = true;
        XmlSetting.Instance.m_isStartGuide = true;
        ClientState.ResendsAllRequests = false;
        FleetEngine.Device.ReachabilityOverride = null;
    }

    private static void Load<T>(T table, Action<T> fill) where T : Orv.ProtoObject
    {
        fill(table);
        table.EndInit();
    }
}
