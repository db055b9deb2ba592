/*
 * Sends generated frames, followed by invalid data, over 1,500 successive connections of one
 * client and checks that exactly the valid messages arrive in order. One fuzzer and one counter
 * span the connections, so the numbering continues after a reconnect.
 */
using System.Diagnostics;
using FleetClient.Testing;

namespace FleetClient.Bench;

/// <summary>
/// Fuzz test of the network client with a million invalid frames. Stops at the first error. The unit tests run a short
/// version.
/// </summary>
public sealed class NoiseBenchmark : IBenchmark
{
    private const int Connections = 1_500;
    private const int FramesEach = 2_000;

    public void Run(ResultTable table)
    {
        using var rig = new LoneClientRig();
        var fuzzer = new FrameFuzzer(seed: 11);
        var heard = 0;
        var mistakes = 0;
        // The body starts with the message's running number, which must equal the count heard so
        // far. After 0 and 1, a body with 3 is compared with 2 and counts as a mistake, so losses,
        // repeats and swaps show up.
        NetworkManager.Instance.AddListener(
            FrameFuzzer.ProtoId, msg => mistakes += BitConverter.ToInt32(msg.m_msgBodyBytes) == heard++ ? 0 : 1);
        var start = Stopwatch.GetTimestamp();
        for (var connection = 0; connection < Connections && mistakes == 0; connection++)
        {
            rig.Connect();
            rig.Server.Send(fuzzer.GenerateFrames(FramesEach));
            rig.Server.Send(fuzzer.GenerateInvalidData());
            rig.Until(() => heard >= fuzzer.ValidCount);
            rig.Disconnect();
        }

        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        table.Add(
            $"{Connections * FramesEach:N0} damaged, replayed and senseless frames",
            $"{mistakes} mistakes  ({heard:N0} good messages, {seconds:0.0} s)",
            "0 mistakes");
    }
}
