/*
 * Checks that integers are written and read with the highest byte first, and that ByteBuffer reads
 * on from its current position. Invalid ranges must raise argument errors with a fixed beginning
 * of the message.
 */
namespace FleetClient.Tests.Net;

public class EndianConverterTests
{
    private static readonly EndianConverter converter = EndianConverter.Instance;

    [Fact]
    public void IntegersConvertToBytesAndBack()
    {
        // 258 is 1 * 256 + 2, so the last two bytes are 1 and 2.
        Assert.Equal([0, 0, 1, 2], converter.GetBytes(258));
        Assert.Equal([0xFF, 0xFF], converter.GetBytes(-1L, 2));
        byte[] allOnes = [0xFF, 0xFF, 0xFF, 0xFF];
        // The same four bytes are read as an unsigned number here and as a signed one below.
        Assert.Equal(4294967295, converter.FromBytes(allOnes, 0, 4));
        Assert.Equal(-1, converter.ByteToInt32(allOnes, 0));
    }

    [Fact]
    public void EndianConverterRejectsInvalidRanges()
    {
        Assert.StartsWith("buffer can not be null", GetErrorMessage(() => converter.BytesCopy(1, 4, null!, 0)));
        // Four bytes from index 1 would need a buffer of five.
        Assert.StartsWith("buffer not big enough", GetErrorMessage(() => converter.BytesCopy(1, 4, new byte[4], 1)));
        Assert.StartsWith("value is null", GetErrorMessage(() => converter.CheckeFromBytes(null!, 0, 1)));
        Assert.StartsWith("startIndex outside", GetErrorMessage(() => converter.CheckeFromBytes(new byte[4], -1, 1)));
    }

    [Fact]
    public void ByteBufferReadsUntilItsEnd()
    {
        var buffer = new ByteBuffer([0, 0, 1, 2, 3, 4, 5]);

        Assert.Equal(258, buffer.ReadInt());
        // Three bytes are left, too few for an int. The failed read must not move the position,
        // since the next read starts at 3.
        Assert.StartsWith("startIndex outside", GetErrorMessage(() => buffer.ReadInt()));
        Assert.Equal([3, 4], buffer.ReadBytesByLength(2));
        // Asking for more bytes than are left returns the rest instead of failing.
        Assert.Equal([5], buffer.ReadBytesByLength(2));
    }

    private static string GetErrorMessage(Action action) => Assert.ThrowsAny<ArgumentException>(action).Message;
}
