/*
 * Measures how fast packets with a size header pass through a CircularBuffer and a PacketParser,
 * compared with plain array copies, and then what the buffer alone allocates. Work is done in
 * batches of 100 packets, and each batch is taken out of the buffer before the next one is
 * written. The buffer is shared by both measurements.
 */
using Orv;

namespace FleetClient.Bench;

/// <summary>Framing and parsing packets of the sample game, without sockets.</summary>
public sealed class PacketBenchmark : IBenchmark
{
    private const int Packets = 100_000;
    private const int BatchSize = 100;
    private const int Size = 500;

    private readonly byte[] packet = new byte[Size];
    private readonly byte[] sizeHeader = new byte[PacketParser.OuterPacketSizeLength];

    public void Run(ResultTable table)
    {
        sizeHeader.WriteTo(0, (ushort)Size);
        var buffer = new CircularBuffer();
        using var service = new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer);
        var parser = new PacketParser(buffer, service);
        // Holds one batch with its headers, so the baseline reuses the same memory for each batch.
        var flatBuffer = new byte[BatchSize * (Size + sizeHeader.Length)];
        table.MeasureRatio(
            "100,000 packets of 500 bytes framed and cut, against copies through one array", 2,
            () => Repeat(() => WriteAndParse(buffer, parser)), () => Repeat(() => Copy(flatBuffer)));

        var output = new byte[BatchSize * Size];
        table.MeasureAllocation("100 packets through the buffer", () =>
        {
            for (var i = 0; i < BatchSize; i++)
            {
                buffer.Write(packet, 0, Size);
            }

            // Takes out the 50,000 bytes just written, so repeated runs do not make the buffer
            // grow.
            buffer.ReadExactly(output);
        });
    }

    private static void Repeat(Action action)
    {
        // Calls the action 1,000 times, since each call handles 100 of the 100,000 packets.
        for (var i = 0; i < Packets; i += BatchSize)
        {
            action();
        }
    }

    private void WriteAndParse(CircularBuffer buffer, PacketParser parser)
    {
        for (var i = 0; i < BatchSize; i++)
        {
            buffer.Write(sizeHeader, 0, sizeHeader.Length);
            buffer.Write(packet, 0, Size);
        }

        // Parse is called until it reports no further packet, which empties the buffer for the
        // next batch.
        while (parser.Parse())
        {
        }
    }

    private void Copy(byte[] flatBuffer)
    {
        // Packet i starts at i times the length of header and body. The second loop starts one
        // header length later, so it reads just the bodies, and copies each into a new stream to
        // give the baseline a fresh object per packet too.
        for (var (i, offset) = (0, 0); i < BatchSize; i++, offset += sizeHeader.Length + Size)
        {
            sizeHeader.CopyTo(flatBuffer, offset);
            packet.CopyTo(flatBuffer, offset + sizeHeader.Length);
        }

        for (var (i, offset) = (0, sizeHeader.Length); i < BatchSize; i++, offset += sizeHeader.Length + Size)
        {
            new MemoryStream(Size).Write(flatBuffer, offset, Size);
        }
    }
}
