/*
 * Sends a network client a long stream of mostly unusable frames from a seeded generator and
 * checks that just the valid messages reach the listener, in order. Each round connects, sends
 * frames and then invalid data, waits for the valid messages and disconnects. A mistake ends the
 * run before the next round.
 */
using System.Diagnostics;
using FleetClient.Testing;

namespace FleetClient.Bench;

/// <summary>
/// Fuzz test of the network client with a million invalid frames. Stops at the first error. The unit tests run a short
/// version.
/// </summary>
public sealed class FuzzBenchmark : IBenchmark
{
    private const int Connections = 1_500;
    private const int FramesPerConnection = 2_000;

    public void Run(ResultTable table)
    {
        using var rig = new NetworkClientRig();
        var fuzzer = new FrameFuzzer(seed: 11);
        var receivedCount = 0;
        var errorCount = 0;
        // Valid bodies begin with a running number that must equal the messages received so far:
        // 0, then 1, then 2. A lost, repeated or reordered message therefore counts as a mistake.
        NetworkManager.Instance.AddListener(
            FrameFuzzer.ProtoId, msg => errorCount += BitConverter.ToInt32(msg.m_msgBodyBytes) == receivedCount++ ? 0 : 1);
        var start = Stopwatch.GetTimestamp();
        for (var connection = 0; connection < Connections && errorCount == 0; connection++)
        {
            rig.Connect();
            rig.Server.Send(fuzzer.GenerateFrames(FramesPerConnection));
            rig.Server.Send(fuzzer.GenerateInvalidData());
            // The count isn't reset on reconnecting, so the numbering continues across
            // connections.
            rig.WaitUntil(() => receivedCount >= fuzzer.ValidCount);
            rig.Disconnect();
        }

        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        table.Add(
            $"{Connections * FramesPerConnection:N0} damaged, replayed and senseless frames",
            $"{errorCount} mistakes  ({receivedCount:N0} good messages, {seconds:0.0} s)",
            "0 mistakes");
    }
}
