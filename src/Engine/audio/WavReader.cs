using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Reads uncompressed .wav files with integer or float samples, as a whole or in sections. Ignores all channels after the
/// second. Thread-safe.
/// </summary>
internal sealed class WavReader
{
    private const int Whole = 1;
    private const int Fraction = 3;
    private const int Extended = 0xFFFE;

    private const int MostChannels = 64;

    /// <summary>Buffer size in bytes for samples that have to be converted.</summary>
    private const int PieceLength = 16 * 1024;

    private readonly Lock gate = new();
    private readonly Stream file;
    private readonly int kind;

    /// <summary>Bytes per sample of one channel.</summary>
    private readonly int width;
    private readonly int channelsInFile;
    private readonly long start;

    /// <exception cref="InvalidDataException">The file is damaged or has an unsupported format.</exception>
    public WavReader(Stream file)
    {
        this.file = file;
        Span<byte> format = stackalloc byte[26];
        var (formatLength, dataLength) = (0, 0L);
        Span<byte> head = stackalloc byte[8];
        for (file.Position = 12; file.Position + head.Length <= file.Length;)
        {
            file.ReadExactly(head);
            var place = file.Position;

            // Clamp the length to the end of the file: recordings may be truncated, or streamed with an unknown size.
            var length = Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(head[4..]), file.Length - place);
            if (head.StartsWith("fmt "u8))
            {
                formatLength = (int)Math.Min(length, format.Length);
                file.ReadExactly(format[..formatLength]);
            }
            else if (head.StartsWith("data"u8))
            {
                (start, dataLength) = (place, length);
            }

            file.Position = place + length + (length & 1);
        }

        if (formatLength < 16)
        {
            throw new InvalidDataException("the format chunk is missing");
        }

        kind = BinaryPrimitives.ReadUInt16LittleEndian(format);
        channelsInFile = BinaryPrimitives.ReadUInt16LittleEndian(format[2..]);
        Rate = BinaryPrimitives.ReadInt32LittleEndian(format[4..]);
        var bits = BinaryPrimitives.ReadUInt16LittleEndian(format[14..]);
        if (kind == Extended && formatLength == format.Length)
        {
            kind = BinaryPrimitives.ReadUInt16LittleEndian(format[24..]);
        }

        if (channelsInFile is 0 or > MostChannels || Rate is < 1000 or > 400_000 || !IsKnown(kind, bits))
        {
            throw new InvalidDataException(
                $"unsupported WAV format: type {kind}, {bits} bits, {channelsInFile} channels, {Rate} Hz");
        }

        width = bits / 8;
        Channels = Math.Min(channelsInFile, 2);
        Frames = (int)(dataLength / (width * channelsInFile));
    }

    public int Channels { get; }

    public int Rate { get; }

    public int Frames { get; }

    public double Seconds => (double)Frames / Rate;

    /// <summary>True if the file starts with the magic number of .wav files.</summary>
    public static bool IsWav(Stream file)
    {
        Span<byte> magic = stackalloc byte[4];
        file.Position = 0;
        var count = file.ReadAtLeast(magic, magic.Length, throwOnEndOfStream: false);
        file.Position = 0;
        return magic[..count].SequenceEqual("RIFF"u8);
    }

    public SoundData ReadAll()
    {
        var samples = new short[Frames * Channels];
        Read(0, samples);
        return new SoundData(samples, Channels, Rate);
    }

    /// <summary>Reads samples, starting at a frame. The file must contain enough frames.</summary>
    public void Read(int frame, Span<short> samples)
    {
        lock (gate)
        {
            file.Position = start + (long)frame * width * channelsInFile;
            if (kind == Whole && width == 2 && channelsInFile == Channels && BitConverter.IsLittleEndian)
            {
                file.ReadExactly(MemoryMarshal.AsBytes(samples));
                return;
            }

            Span<byte> piece = stackalloc byte[PieceLength];
            var frameLength = width * channelsInFile;
            while (samples.Length > 0)
            {
                var count = Math.Min(PieceLength / frameLength, samples.Length / Channels);
                var bytes = piece[..(count * frameLength)];
                file.ReadExactly(bytes);
                Convert(bytes, samples[..(count * Channels)]);
                samples = samples[(count * Channels)..];
            }
        }
    }

    private static bool IsKnown(int kind, int bits) =>
        kind == Whole && bits is 8 or 16 or 24 or 32 || kind == Fraction && bits == 32;

    private void Convert(ReadOnlySpan<byte> bytes, Span<short> samples)
    {
        for (var i = 0; i < samples.Length; i++)
        {
            var one = bytes.Slice((i / Channels * channelsInFile + i % Channels) * width, width);
            samples[i] = kind == Fraction
                ? SoundData.ToSample(BinaryPrimitives.ReadSingleLittleEndian(one))
                : width == 1
                    ? (short)((one[0] - 128) << 8)
                    : BinaryPrimitives.ReadInt16LittleEndian(one[(width - 2)..]);
        }
    }
}
