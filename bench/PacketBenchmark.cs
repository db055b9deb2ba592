using Orv;

namespace FleetClient.Bench;

/// <summary>Framing and parsing packets of the sample game, without sockets.</summary>
public sealed class PacketBenchmark : IBenchmark
{
    private const int Packets = 100_000;
    private const int AtOnce = 100;
    private const int Size = 500;

    private readonly byte[] packet = new byte[Size];
    private readonly byte[] size = new byte[PacketParser.OuterPacketSizeLength];

    public void Run(ResultTable table)
    {
        size.WriteTo(0, (ushort)Size);
        var buffer = new CircularBuffer();
        using var service = new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer);
        var parser = new PacketParser(buffer, service);
        var flat = new byte[AtOnce * (Size + size.Length)];
        table.Ratio(
            "100,000 packets of 500 bytes framed and cut, against copies through one array", 2,
            () => Repeat(() => FrameAndCut(buffer, parser)), () => Repeat(() => Copy(flat)));

        var back = new byte[AtOnce * Size];
        table.Allocation("100 packets through the buffer", () =>
        {
            for (var i = 0; i < AtOnce; i++)
            {
                buffer.Write(packet, 0, Size);
            }

            buffer.ReadExactly(back);
        });
    }

    private static void Repeat(Action action)
    {
        for (var i = 0; i < Packets; i += AtOnce)
        {
            action();
        }
    }

    private void FrameAndCut(CircularBuffer buffer, PacketParser parser)
    {
        for (var i = 0; i < AtOnce; i++)
        {
            buffer.Write(size, 0, size.Length);
            buffer.Write(packet, 0, Size);
        }

        while (parser.Parse())
        {
        }
    }

    private void Copy(byte[] flat)
    {
        for (var (i, at) = (0, 0); i < AtOnce; i++, at += size.Length + Size)
        {
            size.CopyTo(flat, at);
            packet.CopyTo(flat, at + size.Length);
        }

        for (var (i, at) = (0, size.Length); i < AtOnce; i++, at += size.Length + Size)
        {
            new MemoryStream(Size).Write(flat, at, Size);
        }
    }
}
