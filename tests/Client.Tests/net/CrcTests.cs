/*
 * Compares the CRC-8, CRC-16 and CRC-32 checksums with known values for a fixed input, and checks
 * how invalid arguments are reported.
 */
using CrcAlgorithm;

namespace FleetClient.Tests.Net;

public class CrcTests
{
    /// <summary>
    /// The digits 1 to 9 as ASCII are the customary input for publishing CRC check values.
    /// </summary>
    private static readonly byte[] testBytes = "123456789"u8.ToArray();

    [Theory]
    [InlineData(Crc16Algorithm.Standard, 0xBB3D, 0x0000)]
    [InlineData(Crc16Algorithm.Ccitt, 0x31C3, 0x0000)]
    [InlineData(Crc16Algorithm.CcittKermit, 0x2189, 0x0000)]
    [InlineData(Crc16Algorithm.CcittInitialValue0xFFFF, 0x29B1, 0xFFFF)]
    [InlineData(Crc16Algorithm.CcittInitialValue0x1D0F, 0xE5CC, 0x1D0F)]
    [InlineData(Crc16Algorithm.Dnp, 0xEA82, 0xFFFF)]
    [InlineData(Crc16Algorithm.Modbus, 0x4B37, 0xFFFF)]
    public void Crc16HasTheStandardCheckValues(Crc16Algorithm algorithm, int expectedChecksum, int emptyChecksum)
    {
        Assert.Equal(expectedChecksum, Crc16.ComputeChecksum(algorithm, testBytes));
        // A zero byte on either side must not affect the result, as the range covers just the nine
        // digits.
        Assert.Equal(expectedChecksum, Crc16.ComputeChecksum(algorithm, [0, .. testBytes, 0], 1, 9));
        // An empty range returns the start value after any final inversion. For Dnp that turns 0
        // into 0xFFFF.
        Assert.Equal(emptyChecksum, Crc16.ComputeChecksum(algorithm, testBytes, 0, 0));
    }

    [Fact]
    public void Crc32AndCrc8HaveTheStandardCheckValues()
    {
        Assert.Equal(0xCBF43926, Crc32.ComputeChecksum(testBytes));
        Assert.Equal(0xBC, Crc8.ComputeChecksum(testBytes));
    }

    /// <summary>
    /// At start 9 of 9 bytes, a length of 2 is blamed on the start but a length of 1 on the length.
    /// In the last case start plus length exceeds the int range, and must still be rejected.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, "bytes")]
    [InlineData(9, -1, 1, "start")]
    [InlineData(9, 9, 2, "start")]
    [InlineData(9, 9, 1, "length")]
    [InlineData(9, 0, -1, "length")]
    [InlineData(9, 1, int.MaxValue, "length")]
    public void ChecksumOfInvalidRangeNamesTheArgument(int size, int start, int length, string argument) =>
        Assert.Throws<ArgumentOutOfRangeException>(argument,
            () => Crc32.ComputeChecksum(new byte[size], start, length));

    [Fact]
    public void ChecksumRejectsNullAndUnknownAlgorithms()
    {
        Assert.Throws<ArgumentNullException>("bytes", () => Crc8.ComputeChecksum(null!));
        // The number 7 is cast to the enum to get a value that no algorithm has.
        var error = Assert.Throws<UnknownAlgorithmException>(() => Crc16.ComputeChecksum((Crc16Algorithm)7, testBytes));
        Assert.Equal("Unknown Algorithm", error.Message);
    }
}
