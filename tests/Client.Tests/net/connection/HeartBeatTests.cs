/*
 * Tests heartbeats, the server time and the measured delay on a connection that the constructor
 * opens anew for each test. Heartbeats go out over the socket, but SendReply puts the replies
 * straight into the client's queue, so their timing is exact.
 */
using FleetEngine;
using PB;

namespace FleetClient.Tests.Net;

public sealed class HeartBeatTests : IDisposable
{
    private readonly RawServer server = new();
    private readonly NetworkRig rig = new();
    private readonly HeartBeatManager heartBeats = HeartBeatManager.Instance;

    public HeartBeatTests()
    {
        rig.Connect(server.Port);
        server.Accept();
    }

    public void Dispose()
    {
        // The client goes first, so it does not see its server disappear.
        rig.Dispose();
        server.Dispose();
    }

    [Fact]
    public void UnansweredHeartbeatBreaksTheConnection()
    {
        var disconnectTimes = rig.RecordTimes(NetworkEvents.Disconnect);
        NetworkEvents.StartHeartBeat.Raise(true);
        Assert.Equal(Frame.CreateForTcp(1, ProtoIdDefine.COMMON_HEART_BEAT, []), server.Read());
        // Waiting for replies would hang here, because this server does not answer by itself.
        rig.AdvanceClock(1, waitsForReplies: false);
        SendReply(1_000_000);
        rig.AdvanceClock(9);
        Assert.True(server.HasNothingToRead);
        // The second heartbeat is due once more than 10 s have passed since the first, at 10.125
        // s. It stays unanswered for more than 8 s, which gives 18.25.
        rig.AdvanceClock(0.125, waitsForReplies: false);
        Assert.Equal(2, new ByteBuffer(server.Read()[5..]).ReadInt());

        rig.AdvanceClock(8, waitsForReplies: false);
        Assert.Empty(disconnectTimes);
        rig.AdvanceClock(0.125, waitsForReplies: false);
        Assert.Equal(["18.25"], disconnectTimes);
        Assert.False(heartBeats.IsCanSend);
    }

    [Fact]
    public void ServerTimeAdvancesWithTheGameClock()
    {
        SendReply(1_000_000);
        rig.Host.RunFrames(10, 0.25);
        // Ten frames of 0.25 s add 2,500 ms; the value in seconds is rounded down.
        Assert.Equal((1_002_500, 1_002), (heartBeats.ServerTpMsec, heartBeats.ServerTpSec));
        Clock.Scale = 0;
        rig.Host.RunFrames(10, 0.25);
        Assert.Equal(1_002_500, heartBeats.ServerTpMsec);
    }

    [Fact]
    public void ChangedNetworkDelayIsReported()
    {
        foreach (var delay in new[] { 0.25, 0.25, 0.7 })
        {
            NetworkEvents.StartHeartBeat.Raise(true);
            Clock.AdvanceReal(delay);
            SendReply(1);
        }

        // The repeated 250 is not reported again, and the 700 ms reply counts as 460.
        Assert.Equal(["delay 250", "delay 460"], rig.FakePorts.Calls);
        Assert.Equal(460, rig.Client.NetworkDelay_GetDelay());
    }

    private void SendReply(long serverTime)
    {
        var reply = ProtobufNetUtil.Serialize(new S2CHeartBeat { serverTime = serverTime });
        rig.Client.AddNetMsg(new NetMsg(0, ProtoIdDefine.COMMON_HEART_BEAT, reply));
        // Takes no game time, so it does not shift the expected times.
        rig.Host.RunFrames(1, 0);
    }
}
