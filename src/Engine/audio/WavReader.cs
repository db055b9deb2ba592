using System.Buffers.Binary;

namespace FleetEngine;

/// <summary>
/// Reads uncompressed .wav files of whole numbers or fractions. Of more than two channels the first two are kept.
/// </summary>
internal static class WavReader
{
    private const int Whole = 1;
    private const int Fraction = 3;
    private const int Extended = 0xFFFE;

    public static SoundData Read(ReadOnlySpan<byte> file)
    {
        ReadOnlySpan<byte> format = default, data = default;
        for (var at = 12; at + 8 <= file.Length;)
        {
            var name = file.Slice(at, 4);
            var size = BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 4)..]);
            at += 8;

            // A recording that was cut off, or streamed with an unknown size, is read as far as it goes.
            var part = file.Slice(at, (int)Math.Min(size, (uint)(file.Length - at)));
            if (name.SequenceEqual("fmt "u8))
            {
                format = part;
            }
            else if (name.SequenceEqual("data"u8))
            {
                data = part;
            }

            at += part.Length + (part.Length & 1);
        }

        if (format.Length < 16)
        {
            throw new InvalidDataException("it does not tell its format");
        }

        var kind = (int)BinaryPrimitives.ReadUInt16LittleEndian(format);
        var channels = BinaryPrimitives.ReadUInt16LittleEndian(format[2..]);
        var rate = BinaryPrimitives.ReadInt32LittleEndian(format[4..]);
        var bits = BinaryPrimitives.ReadUInt16LittleEndian(format[14..]);
        if (kind == Extended && format.Length >= 26)
        {
            kind = BinaryPrimitives.ReadUInt16LittleEndian(format[24..]);
        }

        if (channels == 0 || rate is < 1000 or > 400_000 || !IsKnown(kind, bits))
        {
            throw new InvalidDataException(
                $"sound of kind {kind} with {bits} bits, {channels} channels and {rate} Hz is not read");
        }

        return new SoundData(ReadSamples(data, kind, bits / 8, channels), Math.Min((int)channels, 2), rate);
    }

    private static bool IsKnown(int kind, int bits) =>
        kind == Whole && bits is 8 or 16 or 24 or 32 || kind == Fraction && bits == 32;

    private static short[] ReadSamples(ReadOnlySpan<byte> data, int kind, int width, int channels)
    {
        var kept = Math.Min(channels, 2);
        var frames = data.Length / (width * channels);
        var samples = new short[frames * kept];
        for (var frame = 0; frame < frames; frame++)
        {
            for (var channel = 0; channel < kept; channel++)
            {
                var bytes = data.Slice((frame * channels + channel) * width, width);
                samples[frame * kept + channel] = kind == Fraction
                    ? SoundData.ToSample(BinaryPrimitives.ReadSingleLittleEndian(bytes))
                    : width == 1
                        ? (short)((bytes[0] - 128) << 8)
                        : BinaryPrimitives.ReadInt16LittleEndian(bytes[(width - 2)..]);
            }
        }

        return samples;
    }
}
