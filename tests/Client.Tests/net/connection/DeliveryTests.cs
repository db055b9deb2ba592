/*
 * Tests how queued messages get from NetworkManager to their listeners. Most tests put messages
 * straight into the client's queue with Add and then run frames, so neither sockets nor framing
 * take part; the test of push confirmations uses a RawServer. Whether a message is delivered at
 * once depends on its protocol id and on whether LOGIN_INITIALIZED has been delivered.
 */
using PB;

namespace FleetClient.Tests.Net;

public class DeliveryTests
{
    private const int FeatureMessageId = 300;

    [Fact]
    public void FeatureMessagesWaitUntilTheServerIsInitialized()
    {
        using var rig = new NetworkRig();
        var received = new List<string>();
        NetworkEvents.MessageReceived.Listen(msg => received.Add($"late {msg.m_protoId}"));
        foreach (var id in new[] { FeatureMessageId, 199, ProtoIdDefine.ROLE_SWITCH_FB, ProtoIdDefine.LOGIN_INITIALIZED })
        {
            rig.Client.AddListener(id, msg => received.Add($"{msg.m_protoId}"));
        }

        Add(rig, FeatureMessageId, ProtoIdDefine.ROLE_SWITCH_FB, 199);
        rig.Host.RunFrames();
        // Message 300 was added first but is held back, while 225 and 199 pass in the order in
        // which they were added.
        Assert.Equal(["225", "199"], received);

        received.Clear();
        Add(rig, ProtoIdDefine.LOGIN_INITIALIZED);
        rig.Host.RunFrames();
        // The reply 107 releases the held message, which raises MessageReceived before its own
        // listener is called. Later messages, as below, skip that event.
        Assert.Equal(["107", "late 300", "300"], received);

        received.Clear();
        Add(rig, FeatureMessageId);
        rig.Host.RunFrames();
        Assert.Equal(["300"], received);
    }

    [Fact]
    public void FailingMessageListenerBlocksOnlyThisMessage()
    {
        using var rig = new NetworkRig();
        var shouldFail = true;
        // Registered before the recorder, so its exception keeps the message from reaching the
        // recorder. The next message is delivered normally again.
        rig.Client.AddListener(150, _ => Assert.False(shouldFail));
        var messages = rig.RecordMessages(150);
        Add(rig, 150);
        rig.Host.RunFrames();
        rig.Host.ExpectError("Deliver Trigger Event : protoId(150) :  : Exception(Xunit");
        Assert.Empty(messages);

        shouldFail = false;
        Add(rig, 150);
        rig.Host.RunFrames();
        Assert.Single(messages);
    }

    [Fact]
    public void TypedListenerIsCalledOncePerRegistration()
    {
        using var rig = new NetworkRig();
        var serverTimes = new List<long>();
        void OnHeartBeat(S2CHeartBeat reply) => serverTimes.Add(reply.serverTime);
        // Two additions and one removal leave one registration. Each conversion of OnHeartBeat may
        // create a new delegate, so removal has to match by equality, not by reference.
        foreach (var isAdd in new[] { true, true, false })
        {
            rig.Client.Listen<S2CHeartBeat>(150, OnHeartBeat, isAdd);
        }

        rig.Client.AddNetMsg(new NetMsg(0, 150, ProtobufNetUtil.Serialize(new S2CHeartBeat { serverTime = 5 })));
        rig.Host.RunFrames();
        Assert.Equal([5], serverTimes);
        rig.Client.Listen<S2CHeartBeat>(150, OnHeartBeat, isAdd: false);
        // The last registration is gone by now, and removing one more is an error.
        Assert.Throws<InvalidOperationException>(() => rig.Client.Listen<S2CHeartBeat>(150, OnHeartBeat, isAdd: false));
    }

    [Fact]
    public void MessageAddedByAListenerIsDeliveredInTheSameFrame()
    {
        using var rig = new NetworkRig();
        var messages = rig.RecordMessages(151);
        rig.Client.AddListener(FeatureMessageId, _ => Add(rig, 151));
        // LOGIN_INITIALIZED is needed to release the feature message, whose listener then adds 151
        // while delivery is under way.
        Add(rig, FeatureMessageId, ProtoIdDefine.LOGIN_INITIALIZED);
        rig.Host.RunFrames();
        Assert.Single(messages);
    }

    [Fact]
    public void UnknownMessageDisconnectsOnceScriptsRun()
    {
        using var rig = new NetworkRig();
        var disconnectTimes = rig.RecordTimes(NetworkEvents.Disconnect);
        Add(rig, 150);
        rig.Host.RunFrames();
        // A null name, the default, lets the unknown message 150 pass without a disconnect. With
        // an empty name the same message breaks the connection.
        rig.FakePorts.GetScriptName = id => id == 151 ? "S2CKnown" : "";
        Add(rig, 151, ProtoIdDefine.LOGIN_INITIALIZED, ProtoIdDefine.FIGHT_UP_RAPID_DATA);
        rig.Host.RunFrames();
        Assert.Empty(disconnectTimes);

        Add(rig, 150);
        rig.Host.RunFrames();
        Assert.Single(disconnectTimes);
        rig.Host.ExpectError("can not find proto : protoId(150)");
        var error = Assert.Throws<InvalidOperationException>(() => rig.Client.RemoveListener(150, _ => { }));
        Assert.Equal("DeliverManager.RemoveListener : protoId(150) no listener", error.Message);
    }

    [Fact]
    public void PushesAreAcknowledgedOncePerSecondUnlessDamaged()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(ignoredProtoIds: [151]);
        var messages = rig.RecordMessages(150);
        rig.Connect(server.Port);
        server.Accept();
        var damagedFrame = Frame.CreateForTcp(-3, 150, []);
        damagedFrame[^1] ^= 1;
        // Leaves two deliveries, -1 and 1: the second -1 is a repeat and -3 is damaged. Message 1
        // comes last, so its arrival shows that the others were handled.
        server.Send(
            Frame.CreateForTcp(-1, 150, []), Frame.CreateForTcp(-1, 150, []), damagedFrame, Frame.CreateForTcp(1, 150, []));
        rig.WaitUntil(() => messages.Count == 2);
        rig.AdvanceClock(0.5);
        server.Send(Frame.CreateForTcp(-2, 151, []), Frame.CreateForTcp(2, 150, []));
        rig.WaitUntil(() => messages.Count == 3);
        // Brings the time since the first push to 0.875 s, one step short of the confirmation.
        rig.AdvanceClock(0.375);
        Assert.True(server.HasNothingToRead);
        rig.AdvanceClock(0.125);

        // Cuts off the 13 bytes before the body and the 2 after it. The ignored push -2 is
        // confirmed, the damaged -3 is not, and the repeated -1 appears once.
        var confirmation = ProtobufNetUtil.Deserialize<C2SPushReply>(server.Read()[13..^2]);
        Assert.Equal([-1, -2], confirmation!.index);
        rig.AdvanceClock(2);
        Assert.True(server.HasNothingToRead);
    }

    /// <summary>
    /// Adds messages with empty bodies; the caller has to run frames to have them delivered.
    /// </summary>
    private static void Add(NetworkRig rig, params int[] protoIds)
    {
        foreach (var id in protoIds)
        {
            rig.Client.AddNetMsg(new NetMsg(0, id, []));
        }
    }
}
