using PB;

namespace FleetClient.Tests.Net;

public class DeliveryTests
{
    private const int Feature = 300;

    [Fact]
    public void FeatureMessagesWaitUntilTheServerIsInitialized()
    {
        using var rig = new NetworkRig();
        var order = new List<string>();
        NetworkEvents.MessageReceived.Listen(msg => order.Add($"late {msg.m_protoId}"));
        foreach (var id in new[] { Feature, 199, ProtoIdDefine.ROLE_SWITCH_FB, ProtoIdDefine.LOGIN_INITIALIZED })
        {
            rig.Client.AddListener(id, msg => order.Add($"{msg.m_protoId}"));
        }

        Add(rig, Feature, ProtoIdDefine.ROLE_SWITCH_FB, 199);
        rig.Host.RunFrames();
        Assert.Equal(["225", "199"], order);

        order.Clear();
        Add(rig, ProtoIdDefine.LOGIN_INITIALIZED);
        rig.Host.RunFrames();
        Assert.Equal(["107", "late 300", "300"], order);

        order.Clear();
        Add(rig, Feature);
        rig.Host.RunFrames();
        Assert.Equal(["300"], order);
    }

    [Fact]
    public void FailingMessageListenerBlocksOnlyThisMessage()
    {
        using var rig = new NetworkRig();
        var isBroken = true;
        rig.Client.AddListener(150, _ => Assert.False(isBroken));
        var heard = rig.Hear(150);
        Add(rig, 150);
        rig.Host.RunFrames();
        rig.Host.ExpectError("Deliver Trigger Event : protoId(150) :  : Exception(Xunit");
        Assert.Empty(heard);

        isBroken = false;
        Add(rig, 150);
        rig.Host.RunFrames();
        Assert.Single(heard);
    }

    [Fact]
    public void TypedListenerIsCalledOncePerRegistration()
    {
        using var rig = new NetworkRig();
        var times = new List<long>();
        void Hear(S2CHeartBeat reply) => times.Add(reply.serverTime);
        foreach (var isAdd in new[] { true, true, false })
        {
            rig.Client.Listen<S2CHeartBeat>(150, Hear, isAdd);
        }

        rig.Client.AddNetMsg(new NetMsg(0, 150, ProtobufNetUtil.Serialize(new S2CHeartBeat { serverTime = 5 })));
        rig.Host.RunFrames();
        Assert.Equal([5], times);
        rig.Client.Listen<S2CHeartBeat>(150, Hear, isAdd: false);
        Assert.Throws<InvalidOperationException>(() => rig.Client.Listen<S2CHeartBeat>(150, Hear, isAdd: false));
    }

    [Fact]
    public void MessageAddedByAListenerIsDeliveredInTheSameFrame()
    {
        using var rig = new NetworkRig();
        var heard = rig.Hear(151);
        rig.Client.AddListener(Feature, _ => Add(rig, 151));
        Add(rig, Feature, ProtoIdDefine.LOGIN_INITIALIZED);
        rig.Host.RunFrames();
        Assert.Single(heard);
    }

    [Fact]
    public void UnknownMessageDisconnectsOnceScriptsRun()
    {
        using var rig = new NetworkRig();
        var breaks = rig.Listen(NetworkEvents.Disconnect);
        Add(rig, 150);
        rig.Host.RunFrames();
        rig.Neighbours.ScriptName = id => id == 151 ? "S2CKnown" : "";
        Add(rig, 151, ProtoIdDefine.LOGIN_INITIALIZED, ProtoIdDefine.FIGHT_UP_RAPID_DATA);
        rig.Host.RunFrames();
        Assert.Empty(breaks);

        Add(rig, 150);
        rig.Host.RunFrames();
        Assert.Single(breaks);
        rig.Host.ExpectError("can not find proto : protoId(150)");
        var error = Assert.Throws<InvalidOperationException>(() => rig.Client.RemoveListener(150, _ => { }));
        Assert.Equal("DeliverManager.RemoveListener : protoId(150) no listener", error.Message);
    }

    [Fact]
    public void PushesAreAcknowledgedOncePerSecondUnlessDamaged()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig(unheard: [151]);
        var heard = rig.Hear(150);
        rig.Connect(server.Port);
        server.Accept();
        var damaged = Frame.CreateForTcp(-3, 150, []);
        damaged[^1] ^= 1;
        server.Send(Frame.CreateForTcp(-1, 150, []), Frame.CreateForTcp(-1, 150, []), damaged, Frame.CreateForTcp(1, 150, []));
        rig.Until(() => heard.Count == 2);
        rig.Pass(0.5);
        server.Send(Frame.CreateForTcp(-2, 151, []), Frame.CreateForTcp(2, 150, []));
        rig.Until(() => heard.Count == 3);
        rig.Pass(0.375);
        Assert.True(server.HasNothingToRead);
        rig.Pass(0.125);

        var receipt = ProtobufNetUtil.Deserialize<C2SPushReply>(server.Read()[13..^2]);
        Assert.Equal([-1, -2], receipt!.index);
        rig.Pass(2);
        Assert.True(server.HasNothingToRead);
    }

    private static void Add(NetworkRig rig, params int[] protoIds)
    {
        foreach (var id in protoIds)
        {
            rig.Client.AddNetMsg(new NetMsg(0, id, []));
        }
    }
}
