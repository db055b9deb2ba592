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
        using var rig = new NetworkClientRig();
        rig.Connect();

        // The client would otherwise create these serialisers on another thread, and their allocations would be counted.
        ProtobufNetUtil.WarmUp(typeof(S2CLogin));
        var receivedCount = 0;
        NetworkManager.Instance.AddListener(ProtoId, _ => receivedCount++);
        var minBytes = long.MaxValue;
        for (var round = 0; round < 10; round++)
        {
            // Resets duplicate detection, because message ids are reused.
            NetworkManager.Instance.ClearReceivedMsgId();
            receivedCount = 0;
            var frames = Enumerable.Range(1, Messages)
                .SelectMany(static id => Frame.CreateForTcp(id, ProtoId, new byte[BodySize])).ToArray();
            var bytesBefore = GC.GetTotalAllocatedBytes(precise: true);
            rig.Server.Send(frames);
            rig.WaitUntil(() => receivedCount == Messages);
            minBytes = Math.Min(minBytes, GC.GetTotalAllocatedBytes(precise: true) - bytesBefore);
        }

        table.Add("a received message beyond record and body", $"{minBytes / Messages - MeasureMessageSize()} bytes", "0 bytes");
    }

    /// <summary>Size in bytes of the message object with its body.</summary>
    private static long MeasureMessageSize()
    {
        var messages = new NetMsg[1];
        var bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        messages[0] = new NetMsg(1, ProtoId, new byte[BodySize]);
        return GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
    }
}
