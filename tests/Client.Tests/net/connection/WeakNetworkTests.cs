/*
 * Checks how the client tracks, resends and gives up on requests when the network is poor. The
 * network tests connect a NetworkRig to a RawServer, send through SendMessageForLua and then move
 * a simulated clock by hand, which is why exact times such as 16.0 can be asserted. The id lists
 * given to the rig decide which messages are tracked and which may wait several times at once.
 * Frames stay queued at the server until they are read, so the expected ones must be read before
 * checking that nothing else arrived.
 */
using FleetClient.LocalServer;
using FleetEngine;
using static FleetClient.NetworkDefine;

namespace FleetClient.Tests.Net;

public class WeakNetworkTests
{
    private const int TrackedMessage = 150;
    private const int RepeatableMessage = 151;

    /// <summary>
    /// The second send has the same id while the first is still waiting, and this id is not
    /// repeatable. It must put nothing on the wire, or the first HasNothingToRead would fail.
    /// </summary>
    [Fact]
    public void UnansweredRequestIsSentFourTimesBeforeDisconnecting()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(resentProtoIds: [TrackedMessage]);
        rig.Connect(server.Port);
        server.Accept();
        var disconnectTimes = rig.RecordTimes(NetworkEvents.Disconnect);

        rig.Client.SendMessageForLua(TrackedMessage, [1, 2, 3]);
        rig.Client.SendMessageForLua(TrackedMessage, [4]);
        var firstFrame = server.Read();
        foreach (var _ in Enumerable.Range(0, 3))
        {
            // Each round is 3.875 + 0.125 = 4 seconds, so the resend is pinned to the last step.
            // Both numbers are exact in binary, which keeps the sums free of rounding.
            rig.AdvanceClock(3.875);
            Assert.True(server.HasNothingToRead);
            rig.AdvanceClock(0.125);
            Assert.Equal(firstFrame, server.Read());
        }

        // Resends came at 4, 8 and 12 seconds, and the fourth wait ends at 16. The clock goes on
        // to 22 to show that only one disconnect is recorded.
        rig.AdvanceClock(10);
        Assert.Equal(["16.0"], disconnectTimes);
    }

    [Fact]
    public void ReconnectRestartsTheTimeoutOfRequests()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(resentProtoIds: [TrackedMessage]);
        rig.Connect(server.Port);
        // Set by hand because no login takes place here. The server never calls Accept either: the
        // system completes connections in the listener's backlog.
        rig.Client.m_haveLogin = true;
        rig.Client.SendMessageForLua(TrackedMessage, []);
        var disconnectTimes = rig.RecordTimes(NetworkEvents.Disconnect);
        rig.AdvanceClock(16);
        // Connecting takes real time, not simulated time. The exact 20.0 below relies on this wait
        // leaving the clock alone.
        rig.WaitUntil(rig.Client.IsConnectSuccess);
        rig.AdvanceClock(3.875);
        Assert.Equal(["16.0"], disconnectTimes);
        // The request gets a fresh wait of 4 seconds after the reconnect, 16 + 4 = 20, but not
        // another 16 seconds before the next disconnect.
        rig.AdvanceClock(0.125);
        Assert.Equal(["16.0", "20.0"], disconnectTimes);
    }

    [Fact]
    public void NewRequestDoesNotChangeTheReconnectTimeout()
    {
        // With no backlog and StopAccepting below, the reconnect after the first disconnect gets
        // no working connection, so the client is still trying when the new request is sent.
        using var server = new RawServer(backlog: 0);
        using var rig = new NetworkRig(resentProtoIds: [TrackedMessage], repeatableProtoIds: [RepeatableMessage]);
        rig.Connect(server.Port);
        server.Accept();
        server.StopAccepting();
        rig.Client.SendMessageForLua(TrackedMessage, []);
        var disconnectTimes = rig.RecordTimes(NetworkEvents.Disconnect);
        rig.AdvanceClock(17);
        rig.Client.SendMessageForLua(RepeatableMessage, []);
        // The clock ends at 17 + 13 = 30 seconds. The request sent at 17 would have had time to
        // run into its own timeout, yet it must cause neither a second disconnect nor a popup.
        rig.AdvanceClock(13);
        Assert.Equal(["16.0"], disconnectTimes);
        Assert.DoesNotContain(rig.FakePorts.Calls, static line => line.StartsWith("popup"));
    }

    [Fact]
    public void RequestsAreResentInOrder()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(repeatableProtoIds: [RepeatableMessage]);
        rig.Connect(server.Port);
        server.Accept();
        rig.Client.SendMessageForLua(RepeatableMessage, [1]);
        rig.Client.SendMessageForLua(RepeatableMessage, [2]);
        // Both frames must be read here, before the clock moves, so that the reads after 4 seconds
        // see only the resent copies.
        var sentFrames = new[] { server.Read(), server.Read() };
        rig.AdvanceClock(4);
        Assert.Equal(sentFrames, [server.Read(), server.Read()]);
    }

    [Fact]
    public void ReconnectResendsOnlyUnansweredRequestsInOrder()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(resentProtoIds: [TrackedMessage], repeatableProtoIds: [RepeatableMessage]);
        rig.Connect(server.Port);
        server.Accept();
        rig.Client.SendMessageForLua(TrackedMessage, []);
        rig.Client.SendMessageForLua(RepeatableMessage, [1]);
        rig.Client.SendMessageForLua(RepeatableMessage, [2]);
        var sentFrames = Enumerable.Range(0, 3).Select(_ => server.Read()).ToList();

        // Message ids start at 1, so this marks the tracked request as answered. Raising
        // Reconnected then triggers the resend directly. The clock stands still, so no timeout can
        // be the cause.
        rig.Client.OnReviceMsgId(1);
        LoginEvents.Reconnected.Raise();
        Assert.Equal(sentFrames[1..], [server.Read(), server.Read()]);
    }

    [Fact]
    public void LoginRequestIsNotResentOnTheSameConnection()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(resentProtoIds: [ProtoIdDefine.LOGIN_LOGIN]);
        rig.Connect(server.Port);
        server.Accept();
        var disconnectTimes = rig.RecordTimes(NetworkEvents.Disconnect);
        // Login has its own limit of 15 seconds, instead of the 16 that other requests reach
        // through their resends. Reading its frame first lets the final check prove that no second
        // copy was sent.
        rig.Client.C2SLogin();
        server.Read();
        rig.AdvanceClock(20);
        Assert.Equal(["15.0"], disconnectTimes);
        Assert.True(server.HasNothingToRead);
    }

    [Fact]
    public void ReplyCompletesItsRequestUnlessDamaged()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(resentProtoIds: [TrackedMessage], repeatableProtoIds: [RepeatableMessage]);
        var events = new List<string>();
        NetworkEvents.ShowWaiting.Listen((kind, isShown) => events.Add($"{kind} {isShown}"));
        rig.Connect(server.Port);
        server.Accept();
        // Connecting raises waiting events of its own, which would spoil the exact list at the
        // end.
        events.Clear();

        rig.Client.SendMessageForLua(TrackedMessage, []);
        rig.Client.SendMessageForLua(RepeatableMessage, []);
        rig.Client.SendMessageForLua(RepeatableMessage, []);
        Assert.Equal("protoId : 150,151,151,", rig.Client.GetWaitingNetMsgIdString());
        var damagedFrame = Frame.CreateForTcp(1, TrackedMessage, [1]);
        // Flips a single bit near the end, so the frame keeps its length and the frames behind it
        // can still be found in the stream.
        damagedFrame[^3] ^= 1;
        server.Send(damagedFrame, Frame.CreateForTcp(3, RepeatableMessage, []), Frame.CreateForTcp(77, RepeatableMessage, []));
        // Only id 3 is completed: the reply to id 1 is damaged and 77 matches no request. Ids 1
        // and 2 remain, so both message types still count as waiting.
        rig.WaitUntil(() => rig.Client.GetWaitingNetMsgDicByMsgId().Count == 2);
        Assert.True(rig.Client.IsWaitingProto(TrackedMessage));
        Assert.True(rig.Client.IsWaitingProto(RepeatableMessage));

        // Replies are matched by message id, not by type: a COMMON_RESULT with id 2 completes the
        // repeatable request.
        server.Send(Frame.CreateForTcp(1, TrackedMessage, [1]), Frame.CreateForTcp(2, ProtoIdDefine.COMMON_RESULT, []));
        rig.WaitUntil(() => !rig.Client.IsWaitingNetMsg());
        Assert.Equal("", rig.Client.GetWaitingNetMsgIdString());
        Assert.Equal(["WeekNet True", "WeekNet True", "WeekNet True", "ReconnectNoNet False", "WeekNet False"], events);
    }

    [Fact]
    public void IsAllResendTracksEveryMessage()
    {
        using var rig = new NetworkRig(resentProtoIds: [TrackedMessage]);
        Assert.Equal((true, false), (rig.Client.IsNeedWait(TrackedMessage), rig.Client.IsNeedWait(RepeatableMessage)));
        // Set after the rig was built, so IsNeedWait must look at the flag on each call rather
        // than once at the start.
        ClientState.ResendsAllRequests = true;
        Assert.Equal((true, true), (rig.Client.IsNeedWait(TrackedMessage), rig.Client.IsNeedWait(RepeatableMessage)));
    }

    [Fact]
    public void ReconnectGivesUpAfterThreeAttempts()
    {
        using var server = new RawServer(port: LocalPort.FindFreePort()); // no other program may get it when it is closed
        using var rig = new NetworkRig(resentProtoIds: [TrackedMessage]);
        rig.Connect(server.Port);
        server.Accept();
        rig.Client.SendMessageForLua(TrackedMessage, []);
        server.Dispose();

        var failureTimes = rig.RecordTimes(NetworkEvents.ConnectFailed);
        NetworkEvents.Disconnect.Raise();
        while (!rig.FakePorts.Calls.Contains("popup: 网络异常"))
        {
            // A refused connection is reported in real time while the clock is simulated. Waiting
            // for each attempt to end before the next small step keeps the measured 10 to 11
            // seconds independent of the machine's speed.
            rig.WaitUntil(() => rig.Client.GetConnectState() != ConnectStateEnum.Connecting);
            rig.AdvanceClock(0.125, waitsForReplies: false);
        }

        Assert.InRange(Clock.RealNow, 10, 11);
        // A further minute must bring no fourth attempt and no second popup.
        rig.AdvanceClock(60);
        Assert.Equal(3, failureTimes.Count);
        Assert.Equal(1, rig.FakePorts.Calls.Count(line => line.StartsWith("popup")));
        Assert.Equal(ConnectStateEnum.Disconnect, rig.Client.GetConnectState());
        rig.Host.ExpectError("NetworkLog can not receive : m_protoId(protoId : 150,)");
    }

    [Fact]
    public void MessageIdsWrapAfterTheMaximum()
    {
        using var rig = new NetworkRig();
        // Asking also records the id: the first call returns false and the second true.
        Assert.False(rig.Client.IsReceivedMsgId(5));
        Assert.True(rig.Client.IsReceivedMsgId(5));
        var messageIds = new MsgIdComp();
        messageIds.Reset(int.MaxValue - 1);
        // From int.MaxValue - 1 the next ids are int.MaxValue, 0 and 1, never a negative one.
        // Afterwards the client must treat id 5 as new again, although this counter is not reached
        // through the client.
        Assert.Equal([int.MaxValue, 0, 1], new[] { messageIds.Get(), messageIds.Get(), messageIds.Get() });
        Assert.False(rig.Client.IsReceivedMsgId(5));
    }
}
