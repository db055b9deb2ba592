using PB;

namespace FleetClient.Bench;

/// <summary>
/// Memory allocated per received message, without the message object and its body, which listeners may keep.
/// </summary>
public sealed class ReceivedMessageBenchmark : IBenchmark
{
    private const int ProtoId = 150;
    private const int Messages = 10_000;
    private const int BodySize = 100;

    public void Run(ResultTable table)
    {
        using var rig = new LoneClientRig();
        rig.Connect();

        // The client would otherwise create these serialisers on another thread, and their allocations would be counted.
        ProtobufNetUtil.WarmUp(typeof(S2CLogin));
        var heard = 0;
        NetworkManager.Instance.AddListener(ProtoId, _ => heard++);
        var least = long.MaxValue;
        for (var turn = 0; turn < 10; turn++)
        {
            // Resets duplicate detection, because message ids are reused.
            NetworkManager.Instance.ClearReceivedMsgId();
            heard = 0;
            var frames = Enumerable.Range(1, Messages)
                .SelectMany(static id => Frame.CreateForTcp(id, ProtoId, new byte[BodySize])).ToArray();
            var before = GC.GetTotalAllocatedBytes(precise: true);
            rig.Server.Send(frames);
            rig.Until(() => heard == Messages);
            least = Math.Min(least, GC.GetTotalAllocatedBytes(precise: true) - before);
        }

        table.Add("a received message beyond record and body", $"{least / Messages - Kept()} bytes", "0 bytes");
    }

    /// <summary>Size in bytes of the message object with its body.</summary>
    private static long Kept()
    {
        var kept = new NetMsg[1];
        var before = GC.GetAllocatedBytesForCurrentThread();
        kept[0] = new NetMsg(1, ProtoId, new byte[BodySize]);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
