/*
 * Tests remote calls from request to reply, error or cancellation, and the dispatch of messages to
 * handlers. Some tests connect to a real server on the loopback address; others use Open and pass
 * replies straight to OnRead, so no network timing is involved. Call turns the outcome of a
 * request into a line in results, which the tests compare. The handlers at the end are found by
 * their attribute and play the server's part.
 */
using System.Net;
using FleetClient.Tests.Framework;
using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>Sessions, remote calls and message handlers.</summary>
public sealed class SessionTests : System.IDisposable
{
    private readonly TestFramework framework = new(typeof(SessionTests));
    private readonly TService service = new(ThreadSynchronizationContext.Instance, ServiceType.Outer);
    private readonly SessionHost client;
    private readonly List<string> results = [];

    public SessionTests()
    {
        SessionNetworkSetup.AddTo(framework.WithServices().Scene);
        client = Host(service);
    }

    public void Dispose()
    {
        Options.Instance.Develop = 0;
        framework.Dispose();
    }

    [Fact]
    public void SessionCallsReceiveTheirReplies()
    {
        var serverService = new TService(
            ThreadSynchronizationContext.Instance, new IPEndPoint(IPAddress.Loopback, 0), ServiceType.Outer);
        Session? accepted = null;
        Host(serverService).Accepted += session => accepted = session;
        var (firstSession, secondSession) =
            (client.Connect(serverService.LocalAddress!), client.Connect(serverService.LocalAddress!));
        // The counter is static and goes on from earlier tests, so the expected ids are relative
        // to its present value.
        var lastRpcId = Session.RpcId;
        Call(firstSession, new C2G_Ping()).Coroutine();
        Call(secondSession, new C2G_Ping()).Coroutine();
        WaitUntil(() => results.Count == 2);
        // Replies may arrive in either order, hence the set.
        Assert.Equal(new HashSet<string> { $"{lastRpcId + 1}: 0 of G2C_Ping", $"{lastRpcId + 2}: 0 of G2C_Ping" }, [.. results]);
        // One error for each ping. The replies show that a failing handler doesn't stop the ones
        // after it.
        framework.ExpectError("the first handler fails");
        framework.ExpectError("the first handler fails");

        Call(firstSession, new C2G_EnterMap()).Coroutine();
        Call(secondSession, new C2G_EnterMap()).Coroutine();
        // EnterMapHandler never replies, so both calls are still open. Closing the server must end
        // them with an exception instead of leaving them waiting.
        serverService.Dispose();
        WaitUntil(() => results.Count == 4);
        Assert.All(results[2..], static result => Assert.Contains("RpcException Error: ", result));
        Assert.True(firstSession.IsDisposed && secondSession.IsDisposed);
        Assert.NotNull(accepted);
    }

    /// <summary>
    /// Codes from 1 to 200,000 are failures that throw, as the last two cases show. Zero, negative
    /// codes and ERR_Cancel (200001) reach the caller as a normal response.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, true)]
    [InlineData(ErrorCore.ERR_Cancel, true)]
    [InlineData(1, false)]
    [InlineData(ErrorCore.ERR_SessionSendOrRecvTimeout, false)]
    public void ErrorReplyFailsTheCallWithoutLoggingThePassword(int error, bool isAccepted)
    {
        // Turns on detailed logging, so that the checks at the end examine messages that really
        // were written out.
        Options.Instance.Develop = 1;
        Options.Instance.LogLevel = Log.DebugLevel;
        var session = Open();
        var request = new C2R_Login { Account = "vega", Password = "hunter2" };
        Call(session, request).Coroutine();
        // A reply with a different id belongs to no open call and must not complete this one.
        session.OnRead(OuterOpcode.R2C_Login, new R2C_Login { RpcId = request.RpcId + 1 });
        Assert.Empty(results);

        var reply = new R2C_Login { RpcId = request.RpcId, Error = error, Key = 987654321 };
        session.OnRead(OuterOpcode.R2C_Login, reply);
        // The repeated reply finds no open call any more, so there is still a single result.
        session.OnRead(OuterOpcode.R2C_Login, reply);
        Assert.Equal(isAccepted, results.Single() == $"{request.RpcId}: {error} of R2C_Login");
        Assert.Equal(!isAccepted, results.Single().Contains("Rpc error, request: {\"RpcId\""));

        // No handler exists for this message, so it takes the path that logs the unhandled
        // content.
        MessageDispatcherComponent.Instance!.Handle(session, OuterOpcode.C2R_Login, request);
        framework.ExpectError("消息没有处理: 10023 {");
        // Finding the account shows that message contents were logged, which gives the absence of
        // the secret fields its meaning.
        Assert.Contains(framework.Lines, static line => line.Contains("vega"));
        Assert.DoesNotContain(
            results.Concat(framework.Lines),
            static line => line.Contains("hunter2") || line.Contains("987654321"));
    }

    [Fact]
    public void CallsEndWhenCancelledTooLongOrDisposed()
    {
        var session = Open();
        var token = new OrvCancellationToken();
        Call(session, new C2M_Stop(), token).Coroutine();
        token.Cancel(true);
        Call(session, new C2G_EnterMap(), token).Coroutine();
        // The cancelled call gets a made-up response of its expected type. The second call starts
        // with a cancelled token and ends before it takes an id, so its RpcId stays 0 and the
        // counter still has the first call's id.
        Assert.Equal([$"{Session.RpcId}: 200001 of ActorResponse", "0: 200001 of G2C_EnterMap"], results);

        results.Clear();
        // The account alone has 65,535 characters, so with the remaining bytes the packet exceeds
        // the two-byte length. The call must fail at once, since no reply can come.
        Call(session, new C2R_Login { Account = new string('a', ushort.MaxValue) }).Coroutine();
        Assert.Contains("C2R_Login is too long to be sent", results.Single());
        framework.ExpectError("send packet too large");

        results.Clear();
        Call(session, new C2G_Ping()).Coroutine();
        Call(session, new C2G_Ping(), new OrvCancellationToken()).Coroutine();
        var id = session.Id;
        // The code set before Dispose is the one that open calls report. Two calls are waiting
        // here, one with a token, and the third starts on the disposed session and fails in the
        // same way.
        session.Error = ErrorCore.ERR_SessionSendOrRecvTimeout;
        session.Dispose();
        Call(session, new C2G_Ping()).Coroutine();
        Assert.Equal(3, results.Count);
        Assert.All(results, static result => Assert.Contains("RpcException Error: 110311 Message: session dispose", result));
        // Disposing the session must also remove its connection from the service.
        Assert.Null(service.Get(id));
    }

    [Fact]
    public void MessagesAreSerializedByOpcode()
    {
        var (opcode, stream) = MessageSerializeHelper.MessageToStream(new ActorResponse { RpcId = 3, Message = "good" });
        Assert.Equal((ushort.MaxValue, 0L), (opcode, stream.Position));
        // The stream is returned at position 0, so the part before the message has to be skipped
        // before reading.
        stream.Position = Packet.MessageIndex;
        var copy = (ActorResponse)MessageSerializeHelper.DeserializeFrom(opcode, typeof(ActorResponse), stream);
        Assert.Equal((3, "good"), (copy.RpcId, copy.Message));

        // The first opcode past the protobuf range is refused, and the outer exception adds which
        // operation failed.
        var error = Assert.Throws<InvalidOperationException>(
            () => MessageSerializeHelper.SerializeTo(OpcodeRangeDefine.PbMaxOpcode, copy, new MemoryStream()));
        Assert.Equal("SerializeTo error: 30000", error.Message);
        Assert.Equal("client no message: 30000", error.InnerException!.Message);

        var opcodes = OpcodeTypeComponent.Instance!;
        // A request without a response type of its own falls back to ActorResponse.
        Assert.Equal(typeof(ActorResponse), opcodes.GetResponseType(typeof(C2M_PathfindingResult)));
        Assert.Equal(typeof(M2C_TestResponse), opcodes.GetResponseType(typeof(C2M_TestRequest)));
        Assert.Equal(
            [10010, 10011, 10012, 10013, 10016, 10017],
            Enumerable.Range(0, 65536).Where(value => opcodes.IsOutrActorMessage((ushort)value)));
    }

    private static SessionHost Host(AService service) => Game.Scene.AddChild<SessionHost, AService, int>(
        service, SessionStreamDispatcherType.SessionStreamDispatcherClientOuter);

    /// <summary>Creates a session whose connection is never established.</summary>
    private Session Open() => client.Connect(new IPEndPoint(IPAddress.Loopback, 1));

    private async OrvTask Call(Session session, IRequest request, OrvCancellationToken? token = null)
    {
        try
        {
            var response = await session.Call(request, token);
            // The id is read after the await because session.Call assigns it to the request.
            results.Add($"{request.RpcId}: {response.Error} of {response.GetType().Name}");
        }
        catch (Exception exception)
        {
            results.Add($"{exception.GetType().Name} {exception.Message}");
        }
    }

    /// <summary>
    /// Network events are handled on this thread, so the framework must be stepped while waiting.
    /// After 30 seconds the test fails.
    /// </summary>
    private void WaitUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            framework.Step();
            Game.LateUpdate();
            return condition();
        },
        TimeSpan.FromSeconds(30)));

    /// <summary>
    /// The negative order puts this handler before PingHandler. It overrides Handle, so the
    /// exception leaves the handler directly and Run isn't reached.
    /// </summary>
    [MessageHandler(Order = -1)]
    private sealed class FailingHandler : AMHandler<C2G_Ping>
    {
        public override void Handle(Session session, object message) =>
            throw new InvalidOperationException("the first handler fails");

        protected override OrvTask Run(Session session, C2G_Ping message) => throw new NotSupportedException();
    }

    [MessageHandler]
    private sealed class PingHandler : AMHandler<C2G_Ping>
    {
        protected override async OrvTask Run(Session session, C2G_Ping message)
        {
            // The reply must carry the request's id, by which the caller finds the waiting call.
            session.Reply(new G2C_Ping { RpcId = message.RpcId });
            await OrvTask.CompletedTask;
        }
    }

    [MessageHandler]
    private sealed class EnterMapHandler : AMHandler<C2G_EnterMap>
    {
        protected override async OrvTask Run(Session session, C2G_EnterMap message) => await OrvTask.CompletedTask;
    }
}
