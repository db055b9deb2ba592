using FleetEngine;
using PB;

namespace FleetClient.Tests.Net;

public sealed class HeartBeatTests : IDisposable
{
    private readonly RawServer server = new();
    private readonly NetworkRig rig = new();
    private readonly HeartBeatManager beats = HeartBeatManager.Instance;

    public HeartBeatTests()
    {
        rig.Connect(server.Port);
        server.Accept();
    }

    public void Dispose()
    {
        rig.Dispose();
        server.Dispose();
    }

    [Fact]
    public void UnansweredHeartbeatBreaksTheConnection()
    {
        var lost = rig.Listen(NetworkEvents.Disconnect);
        NetworkEvents.StartHeartBeat.Raise(true);
        Assert.Equal(Frame.CreateForTcp(1, ProtoIdDefine.COMMON_HEART_BEAT, []), server.Read());
        rig.Pass(1, isAnswered: false);
        Answer(1_000_000);
        rig.Pass(9);
        Assert.True(server.HasNothingToRead);
        rig.Pass(0.125, isAnswered: false);
        Assert.Equal(2, new ByteBuffer(server.Read()[5..]).ReadInt());

        rig.Pass(8, isAnswered: false);
        Assert.Empty(lost);
        rig.Pass(0.125, isAnswered: false);
        Assert.Equal(["18.25"], lost);
        Assert.False(beats.IsCanSend);
    }

    [Fact]
    public void ServerTimeAdvancesWithTheGameClock()
    {
        Answer(1_000_000);
        rig.Host.RunFrames(10, 0.25);
        Assert.Equal((1_002_500, 1_002), (beats.ServerTpMsec, beats.ServerTpSec));
        Clock.Scale = 0;
        rig.Host.RunFrames(10, 0.25);
        Assert.Equal(1_002_500, beats.ServerTpMsec);
    }

    [Fact]
    public void ChangedNetworkDelayIsReported()
    {
        foreach (var delay in new[] { 0.25, 0.25, 0.7 })
        {
            NetworkEvents.StartHeartBeat.Raise(true);
            Clock.AdvanceReal(delay);
            Answer(1);
        }

        Assert.Equal(["delay 250", "delay 460"], rig.Neighbours.Told);
        Assert.Equal(460, rig.Client.NetworkDelay_GetDelay());
    }

    private void Answer(long serverTime)
    {
        var reply = ProtobufNetUtil.Serialize(new S2CHeartBeat { serverTime = serverTime });
        rig.Client.AddNetMsg(new NetMsg(0, ProtoIdDefine.COMMON_HEART_BEAT, reply));
        rig.Host.RunFrames(1, 0);
    }
}
