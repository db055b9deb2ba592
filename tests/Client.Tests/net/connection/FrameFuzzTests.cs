/*
 * Sends 100 connections' worth of generated frames, each batch followed by invalid data, and
 * checks that the valid messages arrive complete and in order.
 */
using FleetClient.Testing;

namespace FleetClient.Tests.Net;

public class FrameFuzzTests
{
    [Fact]
    public void FuzzedStreamDeliversOnlyValidMessagesInOrder()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        var fuzzer = new FrameFuzzer(seed: 3);
        var messageCount = 0;
        rig.Client.AddListener(
            FrameFuzzer.ProtoId, msg => Assert.Equal(messageCount++, BitConverter.ToInt32(msg.m_msgBodyBytes)));
        for (var connection = 0; connection < 100; connection++)
        {
            rig.Connect(server.Port);
            server.Accept();
            server.Send(fuzzer.GenerateFrames(500), fuzzer.GenerateInvalidData());
            rig.WaitUntil(() => messageCount == fuzzer.ValidCount);
            NetworkEvents.DisconnectPermanently.Raise();
            rig.Host.RunFrames(1, 0);
        }
    }
}
