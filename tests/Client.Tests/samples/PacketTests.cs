using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>Packet format of the framework's own network.</summary>
public sealed class PacketTests : System.IDisposable
{
    private readonly CircularBuffer buffer = new();
    private readonly TService outer = new(ThreadSynchronizationContext.Instance, ServiceType.Outer);
    private readonly TService inner = new(ThreadSynchronizationContext.Instance, ServiceType.Inner);

    public void Dispose()
    {
        outer.Dispose();
        inner.Dispose();
        buffer.Dispose();
    }

    [Fact]
    public void CircularBufferKeepsItsBytesAndReusesChunks()
    {
        var bytes = Enumerable.Range(0, 8193).Select(static one => (byte)(one * 7)).ToArray();
        var first = buffer.First;
        Assert.Same(first, buffer.Last);
        buffer.Write(bytes, 0, 8192);
        Assert.Equal((8192, 8192, first), ((int)buffer.Length, buffer.LastIndex, buffer.Last));
        buffer.Write(new MemoryStream(bytes, 8192, 1));
        Assert.Equal(8193, buffer.Length);
        Assert.NotSame(first, buffer.Last);

        var read = new byte[9000];
        Assert.Throws<ArgumentException>(() => buffer.Read(read, 1000, 8193));
        Assert.Equal(8193, buffer.Read(read, 0, 9000));
        Assert.Equal(bytes, read[..8193]);
        Assert.Throws<ArgumentException>(() => buffer.Read(new MemoryStream(), 1));

        buffer.Write(bytes, 0, 8192);
        Assert.Same(first, buffer.Last);
        Assert.Equal(8192, buffer.Length);
    }

    [Fact]
    public void PacketsAreParsedFromAStream()
    {
        byte[] ping = [0x05, 0x00, 0x22, 0x27, 0xD0, 0x05, 0x07];
        var parser = new PacketParser(buffer, outer);
        for (var index = 0; index < ping.Length; index++)
        {
            buffer.Write(ping, index, 1);
            Assert.Equal(index == ping.Length - 1, parser.Parse());
        }

        Assert.Equal(ping[2..], parser.MemoryStream!.ToArray());
        Assert.Equal(2, parser.MemoryStream.Position);

        buffer.Write([.. ping, .. ping], 0, 14);
        Assert.Equal((true, true, false), (parser.Parse(), parser.Parse(), parser.Parse()));
    }

    [Theory]
    [InlineData(ServiceType.Outer, 0, false)]
    [InlineData(ServiceType.Outer, 1, false)]
    [InlineData(ServiceType.Outer, 2, true)]
    [InlineData(ServiceType.Outer, 65_535, true)]
    [InlineData(ServiceType.Inner, -1, false)]
    [InlineData(ServiceType.Inner, 1, false)]
    [InlineData(ServiceType.Inner, 1_048_560, true)]
    [InlineData(ServiceType.Inner, 1_048_561, false)]
    public void InvalidPacketSizeIsRejected(ServiceType type, int size, bool isGood)
    {
        buffer.Write(BitConverter.GetBytes(size), 0, type == ServiceType.Inner ? 4 : 2);
        var parser = new PacketParser(buffer, type == ServiceType.Inner ? inner : outer);
        if (isGood)
        {
            Assert.False(parser.Parse());
            buffer.Write(new byte[size], 0, size);
            Assert.True(parser.Parse());
            Assert.Equal(size, parser.MemoryStream!.Length);
        }
        else
        {
            Assert.Contains($" {size}", Assert.Throws<InvalidDataException>(() => parser.Parse()).Message);
        }
    }

    [Fact]
    public void OnlySomeErrorCodesThrowFromACall() => Assert.Equal(
        [false, false, false, true, true, true],
        new[] { 0, -1, 200_001, 200_000, 1, 110_311 }.Select(ErrorCore.IsRpcNeedThrowException));
}
