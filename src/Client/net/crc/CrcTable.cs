/*
 * Computes a CRC one byte at a time: the constructor stores the remainder of each byte value, and
 * Compute folds the input through that table. Reflected CRCs shift right and use the low bits. The
 * others shift left, so their initial value and polynomial are moved up by shift, and the result
 * is moved back down before finalXor is applied.
 */
namespace CrcAlgorithm;

/// <summary>Lookup table for a CRC of up to 32 bits. Immutable and thread-safe.</summary>
internal sealed class CrcTable
{
    private readonly uint[] table = new uint[256];
    private readonly uint initial;
    private readonly uint finalXor;
    private readonly bool isReflected;

    // Non-reflected CRCs are computed in the highest bits of the 32-bit value, whatever their width.
    private readonly int shift;

    public CrcTable(int width, uint polynomial, uint initial, bool isReflected, uint finalXor)
    {
        shift = isReflected ? 0 : 32 - width;
        this.initial = initial << shift;
        this.finalXor = finalXor;
        this.isReflected = isReflected;
        polynomial = isReflected ? Reverse(polynomial, width) : polynomial << shift;
        for (var value = 0u; value < table.Length; value++)
        {
            table[value] = isReflected ? DivideLow(value, polynomial) : DivideHigh(value << 24, polynomial);
        }
    }

    public uint Compute(ReadOnlySpan<byte> bytes)
    {
        var crc = initial;
        if (isReflected)
        {
            foreach (var value in bytes)
            {
                crc = (crc >> 8) ^ table[(byte)(crc ^ value)];
            }
        }
        else
        {
            foreach (var value in bytes)
            {
                // The top byte of crc leaves the value with this shift; combined with the next
                // input byte, it selects the remainder to add back.
                crc = (crc << 8) ^ table[(crc >> 24) ^ value];
            }
        }

        return (crc >> shift) ^ finalXor;
    }

    public uint Compute(byte[] bytes, int start, int length)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        ArgumentOutOfRangeException.ThrowIfZero(bytes.Length, nameof(bytes));
        // For lengths 0 and 1, a start beyond the array is left to the next check. With 4 bytes,
        // start 4 and length 0 pass as an empty range, but start 5 fails there.
        if (start < 0 || (length > 1 && start >= bytes.Length))
        {
            throw new ArgumentOutOfRangeException(nameof(start));
        }

        // Subtracting start can't overflow, whereas start + length could.
        if (length < 0 || length > bytes.Length - start)
        {
            throw new ArgumentOutOfRangeException(nameof(length));
        }

        return Compute(bytes.AsSpan(start, length));
    }

    private static uint DivideHigh(uint crc, uint polynomial)
    {
        for (var bit = 0; bit < 8; bit++)
        {
            // The bit shifted out is 0 or 1, so the multiplication applies the polynomial only
            // when it was set.
            crc = (crc << 1) ^ (crc >> 31) * polynomial;
        }

        return crc;
    }

    private static uint DivideLow(uint crc, uint polynomial)
    {
        for (var bit = 0; bit < 8; bit++)
        {
            crc = (crc >> 1) ^ (crc & 1) * polynomial;
        }

        return crc;
    }

    /// <summary>
    /// Mirrors the lowest width bits: with width 16, 0x8005 becomes 0xA001.
    /// </summary>
    private static uint Reverse(uint value, int width)
    {
        var result = 0u;
        for (var bit = 0; bit < width; bit++)
        {
            result = (result << 1) | ((value >> bit) & 1);
        }

        return result;
    }
}
