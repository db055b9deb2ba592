/*
 * Parses the chunks of a seekable .wav stream and delivers its samples as interleaved 16-bit
 * values with one or two channels. The constructor walks the chunk list once, checks the format
 * and remembers where the sample data starts; it reads no samples. ReadSamples then seeks from
 * that start to the requested frame and either copies the bytes directly or converts them in
 * blocks, and ReadAll uses it for the whole file. The stream's position is shared state, so reads
 * take a lock.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Reads uncompressed .wav files with integer or float samples, as a whole or in sections. Ignores all channels after the
/// second. Thread-safe.
/// </summary>
internal sealed class WavReader
{
    private const int IntegerFormat = 1;
    private const int FloatFormat = 3;
    private const int ExtensibleFormat = 0xFFFE;

    /// <summary>
    /// Keeps a frame at 64 * 4 = 256 bytes or less, so the conversion buffer holds at least 64
    /// frames and the read loop advances.
    /// </summary>
    private const int MaxChannels = 64;

    /// <summary>Buffer size in bytes for samples that have to be converted.</summary>
    private const int BufferLength = 16 * 1024;

    /// <summary>
    /// Held from the seek to the last read, because another thread that moves the position in
    /// between would mix up the sections.
    /// </summary>
    private readonly Lock fileLock = new();
    private readonly Stream file;
    private readonly int sampleFormat;

    /// <summary>Bytes per sample of one channel.</summary>
    private readonly int bytesPerSample;
    private readonly int fileChannelCount;
    private readonly long dataStart;

    /// <exception cref="InvalidDataException">The file is damaged or has an unsupported format.</exception>
    public WavReader(Stream file)
    {
        this.file = file;
        // 26 bytes reach just past the format code that an extensible header stores at offset 24.
        Span<byte> formatChunk = stackalloc byte[26];
        var (formatLength, dataLength) = (0, 0L);
        Span<byte> chunkHeader = stackalloc byte[8];
        // Chunks start after the 12 bytes of the RIFF header.
        for (file.Position = 12; file.Position + chunkHeader.Length <= file.Length;)
        {
            file.ReadExactly(chunkHeader);
            var position = file.Position;

            // Clamp the length to the end of the file: recordings may be truncated, or streamed with an unknown size.
            var length = Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(chunkHeader[4..]), file.Length - position);
            if (chunkHeader.StartsWith("fmt "u8))
            {
                formatLength = (int)Math.Min(length, formatChunk.Length);
                file.ReadExactly(formatChunk[..formatLength]);
            }
            else if (chunkHeader.StartsWith("data"u8))
            {
                (dataStart, dataLength) = (position, length);
            }

            // Chunks are padded to an even length: one of 5 bytes is followed by the next after 6.
            // This also skips the unread rest of a long format chunk.
            file.Position = position + length + (length & 1);
        }

        if (formatLength < 16)
        {
            throw new InvalidDataException("the format chunk is missing");
        }

        sampleFormat = BinaryPrimitives.ReadUInt16LittleEndian(formatChunk);
        fileChannelCount = BinaryPrimitives.ReadUInt16LittleEndian(formatChunk[2..]);
        Rate = BinaryPrimitives.ReadInt32LittleEndian(formatChunk[4..]);
        var bitsPerSample = BinaryPrimitives.ReadUInt16LittleEndian(formatChunk[14..]);
        // With a shorter chunk the extensible code stays and is rejected below.
        if (sampleFormat == ExtensibleFormat && formatLength == formatChunk.Length)
        {
            sampleFormat = BinaryPrimitives.ReadUInt16LittleEndian(formatChunk[24..]);
        }

        if (fileChannelCount is 0 or > MaxChannels || Rate is < 1000 or > 400_000 || !IsSupported(sampleFormat, bitsPerSample))
        {
            throw new InvalidDataException(
                $"unsupported WAV format: type {sampleFormat}, {bitsPerSample} bits, {fileChannelCount} channels, {Rate} Hz");
        }

        bytesPerSample = bitsPerSample / 8;
        Channels = Math.Min(fileChannelCount, 2);
        // Rounds down, so an incomplete last frame is dropped. Without a data chunk the count is
        // 0.
        FrameCount = (int)(dataLength / (bytesPerSample * fileChannelCount));
    }

    public int Channels { get; }

    public int Rate { get; }

    public int FrameCount { get; }

    public double Seconds => (double)FrameCount / Rate;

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
        var samples = new short[FrameCount * Channels];
        ReadSamples(0, samples);
        return new SoundData(samples, Channels, Rate);
    }

    /// <summary>Reads samples, starting at a frame. The file must contain enough frames.</summary>
    public void ReadSamples(int frame, Span<short> samples)
    {
        lock (fileLock)
        {
            // The cast makes the whole product 64-bit, so offsets beyond 2 GB don't overflow.
            file.Position = dataStart + (long)frame * bytesPerSample * fileChannelCount;
            if (sampleFormat == IntegerFormat && bytesPerSample == 2 && fileChannelCount == Channels
                && BitConverter.IsLittleEndian)
            {
                file.ReadExactly(MemoryMarshal.AsBytes(samples));
                return;
            }

            Span<byte> buffer = stackalloc byte[BufferLength];
            var bytesPerFrame = bytesPerSample * fileChannelCount;
            while (samples.Length > 0)
            {
                var count = Math.Min(BufferLength / bytesPerFrame, samples.Length / Channels);
                var bytes = buffer[..(count * bytesPerFrame)];
                file.ReadExactly(bytes);
                ConvertSamples(bytes, samples[..(count * Channels)]);
                samples = samples[(count * Channels)..];
            }
        }
    }

    private static bool IsSupported(int format, int bits) =>
        format == IntegerFormat && bits is 8 or 16 or 24 or 32 || format == FloatFormat && bits == 32;

    private void ConvertSamples(ReadOnlySpan<byte> bytes, Span<short> samples)
    {
        for (var i = 0; i < samples.Length; i++)
        {
            // With 6 channels of 24 bits, i = 5 is frame 2, right channel: sample 2 * 6 + 1 = 13,
            // byte 39.
            var sample = bytes.Slice((i / Channels * fileChannelCount + i % Channels) * bytesPerSample, bytesPerSample);
            // 8-bit samples are unsigned with silence at 128, so 0 becomes -32768 and 255 becomes
            // 32512. Wider integers keep only their upper two bytes, which come last in
            // little-endian order.
            samples[i] = sampleFormat == FloatFormat
                ? SoundData.ToSample(BinaryPrimitives.ReadSingleLittleEndian(sample))
                : bytesPerSample == 1
                    ? (short)((sample[0] - 128) << 8)
                    : BinaryPrimitives.ReadInt16LittleEndian(sample[(bytesPerSample - 2)..]);
        }
    }
}
