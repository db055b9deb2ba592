/*
 * Drives a client session with a simulated clock and hand-made replies, so no server takes part.
 * The constructor adds the network setup to the scene before it opens a session towards loopback
 * port 1. Each test then attaches the component it examines, advances the time and looks at the
 * session. Replies carry the static Session.RpcId, the number of the latest request, and its
 * growth also shows whether a new ping went out.
 */
using System.Net;
using FleetClient.Tests.Framework;
using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>Idle timeout and ping of sessions, without a real connection.</summary>
public sealed class SessionTimeoutTests : System.IDisposable
{
    private readonly TestFramework framework = new(typeof(SessionTimeoutTests));
    private readonly TService service = new(ThreadSynchronizationContext.Instance, ServiceType.Outer);
    private readonly Session session;

    public SessionTimeoutTests()
    {
        SessionNetworkSetup.AddTo(framework.WithServices().Scene);
        session = Game.Scene.AddChild<SessionHost, AService, int>(
            service, SessionStreamDispatcherType.SessionStreamDispatcherClientOuter)
                .Connect(new IPEndPoint(IPAddress.Loopback, 1));
    }

    public void Dispose() => framework.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SessionClosesAfterHalfAMinuteWithoutTraffic(bool isSending)
    {
        var checker = session.AddComponent<SessionIdleCheckerComponent, int>(NetThreadComponent.checkInteral);
        var call = session.Call(new C2G_EnterMap());
        framework.Clock.Advance(29_999);
        checker.Check();
        Assert.False(session.IsDisposed);

        // At 30,000 ms one time is renewed and the other stays old, so traffic in a single
        // direction doesn't keep the session open.
        framework.Clock.Advance(1);
        (session.LastSendTime, session.LastRecvTime) = isSending
            ? (TimeHelper.ClientNow(), session.LastRecvTime) : (session.LastSendTime, TimeHelper.ClientNow());
        framework.Frame();
        Assert.True(session.IsDisposed);
        // Closing the session also ends the call still waiting for its reply, with the timeout as
        // its error.
        Assert.Equal(ErrorCore.ERR_SessionSendOrRecvTimeout, Assert.Throws<RpcException>(() => call.GetResult()).Error);
    }

    [Fact]
    public void PingMeasuresDelayAndServerTime()
    {
        var pingComponent = session.AddComponent<PingComponent>();
        var startTime = TimeHelper.ClientNow();
        framework.Clock.Advance(101);
        // Half of the delay, 101 / 2 = 50, is added to the server time: 500,050 + 50 - 101 =
        // 499,999.
        SendReply(startTime + 500_050);
        Assert.Equal((101, 499_999), (pingComponent.Ping, TimeInfo.Instance.ServerMinusClientTime));

        var lastRpcId = Session.RpcId;
        framework.Frame(PingComponent.Pause - 1);
        Assert.Equal(lastRpcId, Session.RpcId);
        framework.Frame(1);
        Assert.Equal(lastRpcId + 1, Session.RpcId);

        // A failed ping also waits before the next one.
        session.OnRead(OuterOpcode.G2C_Ping, new G2C_Ping { RpcId = Session.RpcId, Error = 1 });
        framework.ExpectError("ping error: ");
        Assert.Equal(lastRpcId + 1, Session.RpcId);
        framework.Frame(PingComponent.Pause);
        Assert.Equal(lastRpcId + 2, Session.RpcId);

        // A disposed session sends no further ping, and its component reads 0.
        session.Dispose();
        framework.Frame(PingComponent.Pause);
        Assert.Equal((lastRpcId + 2, 0), (Session.RpcId, pingComponent.Ping));
    }

    private void SendReply(long serverTime) =>
        session.OnRead(OuterOpcode.G2C_Ping, new G2C_Ping { RpcId = Session.RpcId, Time = serverTime });
}
