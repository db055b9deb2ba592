/*
 * Checks how received bytes become packets. They collect in a CircularBuffer made of chunks, and a
 * PacketParser takes a length and then that many bytes from it, with the format depending on
 * whether its service is outer or inner.
 */
using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>Packet format of the framework's own network.</summary>
public sealed class PacketTests : System.IDisposable
{
    private readonly CircularBuffer buffer = new();
    private readonly TService outerService = new(ThreadSynchronizationContext.Instance, ServiceType.Outer);
    private readonly TService innerService = new(ThreadSynchronizationContext.Instance, ServiceType.Inner);

    public void Dispose()
    {
        outerService.Dispose();
        innerService.Dispose();
        buffer.Dispose();
    }

    [Fact]
    public void CircularBufferKeepsItsBytesAndReusesChunks()
    {
        var bytes = Enumerable.Range(0, 8193).Select(static i => (byte)(i * 7)).ToArray();
        var firstChunk = buffer.First;
        Assert.Same(firstChunk, buffer.Last);
        buffer.Write(bytes, 0, 8192);
        // A chunk holds 8192 bytes. Filling it exactly adds no new chunk; the next byte does.
        Assert.Equal((8192, 8192, firstChunk), ((int)buffer.Length, buffer.LastIndex, buffer.Last));
        buffer.Write(new MemoryStream(bytes, 8192, 1));
        Assert.Equal(8193, buffer.Length);
        Assert.NotSame(firstChunk, buffer.Last);

        var readBytes = new byte[9000];
        // 1000 + 8193 exceeds the array's 9000 bytes. The refused read must consume nothing, as
        // the next one still returns all 8193.
        Assert.Throws<ArgumentException>(() => buffer.Read(readBytes, 1000, 8193));
        Assert.Equal(8193, buffer.Read(readBytes, 0, 9000));
        Assert.Equal(bytes, readBytes[..8193]);
        // Reading into a stream demands the full count, whereas reading into an array returns what
        // there is.
        Assert.Throws<ArgumentException>(() => buffer.Read(new MemoryStream(), 1));

        buffer.Write(bytes, 0, 8192);
        // The second chunk has 8191 bytes free, so the last byte needs another chunk, and the
        // emptied first one is used again.
        Assert.Same(firstChunk, buffer.Last);
        Assert.Equal(8192, buffer.Length);
    }

    [Fact]
    public void PacketsAreParsedFromAStream()
    {
        // The length 5, low byte first, counts the two opcode bytes and the three of the message,
        // but not itself.
        byte[] pingPacket = [0x05, 0x00, 0x22, 0x27, 0xD0, 0x05, 0x07];
        var parser = new PacketParser(buffer, outerService);
        for (var index = 0; index < pingPacket.Length; index++)
        {
            buffer.Write(pingPacket, index, 1);
            Assert.Equal(index == pingPacket.Length - 1, parser.Parse());
        }

        Assert.Equal(pingPacket[2..], parser.MemoryStream!.ToArray());
        // The stream keeps the opcode at its start but is positioned behind it, ready for reading
        // the message.
        Assert.Equal(2, parser.MemoryStream.Position);

        buffer.Write([.. pingPacket, .. pingPacket], 0, 14);
        // Two packets that arrive together are returned by separate calls, and the third finds
        // nothing left.
        Assert.Equal((true, true, false), (parser.Parse(), parser.Parse(), parser.Parse()));
    }

    /// <summary>
    /// A packet holds at least its two-byte opcode. Outer lengths have two bytes and so end at
    /// 65,535; inner ones have four and are limited to 1,048,560.
    /// </summary>
    [Theory]
    [InlineData(ServiceType.Outer, 0, false)]
    [InlineData(ServiceType.Outer, 1, false)]
    [InlineData(ServiceType.Outer, 2, true)]
    [InlineData(ServiceType.Outer, 65_535, true)]
    [InlineData(ServiceType.Inner, -1, false)]
    [InlineData(ServiceType.Inner, 1, false)]
    [InlineData(ServiceType.Inner, 1_048_560, true)]
    [InlineData(ServiceType.Inner, 1_048_561, false)]
    public void InvalidPacketSizeIsRejected(ServiceType type, int size, bool isValid)
    {
        buffer.Write(BitConverter.GetBytes(size), 0, type == ServiceType.Inner ? 4 : 2);
        var parser = new PacketParser(buffer, type == ServiceType.Inner ? innerService : outerService);
        if (isValid)
        {
            // A valid length alone isn't an error: the parser waits for the rest.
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
