/*
 * Feeds the client good frames followed by broken ones over 100 connections and checks that only
 * the good messages reach the listener.
 */
using FleetClient.LocalServer;

namespace FleetClient.Tests.Net;

public class NoiseTests
{
    [Fact]
    public void WhateverAServerSendsOnlyGoodMessagesArriveEachOnceAndInOrder()
    {
        using var server = new RawServer();
        using var rig = new NetworkRig();
        var noise = new FrameNoise(seed: 3);
        // Not reset between connections, because the numbering in the message bodies and
        // noise.Good run on across all of them.
        var heard = 0;
        rig.Client.AddListener(
            FrameNoise.ProtoId, msg => Assert.Equal(heard++, BitConverter.ToInt32(msg.m_msgBodyBytes)));
        for (var connection = 0; connection < 100; connection++)
        {
            rig.Connect(server.Port);
            server.Accept();
            server.Send(noise.Make(500), noise.Break());
            rig.Until(() => heard == noise.Good);
            NetworkEvents.DisconnectForGood.Raise();
            rig.Host.RunFrames(1, 0);
        }
    }
}
