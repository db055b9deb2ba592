/*
 * Feeds SoundData.Decode with wave files built in memory and with an embedded MP3 file, then
 * checks the format, the samples and the refusal of bad input. CreateWavFile writes the wave
 * header and data, and the audio bundle test uses it as well. Decode wraps such bytes in a stream.
 */
using System.Buffers.Binary;

namespace FleetEngine.Tests;

public sealed class SoundFileTests
{
    [Theory]
    [InlineData(1, 8, new byte[] { 128, 255, 0, 128 })]
    [InlineData(1, 16, new byte[] { 0, 0, 0, 0x7F, 0, 0x80, 0, 0 })]
    [InlineData(1, 24, new byte[] { 9, 0, 0, 9, 0, 0x7F, 9, 0, 0x80, 9, 0, 0 })]
    [InlineData(3, 32, new byte[] { 0, 0, 0, 0, 0, 0, 0x7E, 0x3F, 0, 0, 0x80, 0xBF, 0, 0, 0, 0 })]
    public void WaveFilesOfAllSampleFormatsAreRead(int format, int bits, byte[] data)
    {
        // Each case holds the same four samples in two stereo frames: zero, nearly full positive,
        // full negative, zero. In 16 bits, 0x7F00 is 32,512, and divided by 256 that gives 127.
        var sound = Decode(CreateWavFile(format, bits, 2, data));
        Assert.Equal((2, 2, 8000), (sound.FrameCount, sound.Channels, sound.Rate));
        Assert.Equal([0, 127, -128, 0], sound.Samples.Select(static sample => (int)Math.Round(sample / 256f)));
    }

    [Fact]
    public void AnMp3FileIsRead()
    {
        using var file = typeof(SoundFileTests).Assembly.GetManifestResourceStream("tone.mp3")!;
        var sound = SoundData.Decode(file);
        Assert.Equal((1, 22050), (sound.Channels, sound.Rate));
        Assert.InRange(sound.Seconds, 0.25, 0.4);

        // The file is a tone of 440 Hz at half amplitude.
        var excerpt = sound.Samples.AsSpan(2205, 2205);
        // The excerpt lasts 0.1 seconds (2205 of 22,050 samples), so 440 Hz gives 44 upward
        // crossings, one more or less depending on the phase.
        var crossings = 0;
        for (var i = 1; i < excerpt.Length; i++)
        {
            crossings += excerpt[i - 1] < 0 && excerpt[i] >= 0 ? 1 : 0;
        }

        Assert.InRange(crossings, 43, 45);
        Assert.InRange(excerpt.ToArray().Max() / 32768f, 0.4f, 0.6f);
    }

    [Fact]
    public void DamagedSoundThrowsInvalidData()
    {
        var validFile = CreateWavFile(1, 16, 1, [1, 2, 3, 4, 5, 6]);
        // The header still promises 6 bytes but 4 remain, so two of three frames are read. A cut
        // within the header, by contrast, is an error.
        Assert.Equal(2, Decode(validFile[..^2]).FrameCount);
        Assert.Throws<InvalidDataException>(() => Decode(validFile[..20]));
        Assert.Throws<InvalidDataException>(() => Decode(CreateWavFile(17, 4, 1, [1, 2, 3, 4])));
        Assert.Throws<InvalidDataException>(() => Decode(CreateWavFile(1, 16, 1, [])));
        Assert.Throws<InvalidDataException>(() => Decode("neither of them, whatever its name"u8.ToArray()));
        Assert.Throws<InvalidDataException>(() => Decode([]));
    }

    private static SoundData Decode(byte[] file) => SoundData.Decode(new MemoryStream(file));

    /// <summary>
    /// Builds a 44-byte header followed by the data, at a fixed 8000 Hz. The byte rate and block
    /// size stay zero and the RIFF size is a filler, so a reader must manage without them.
    /// </summary>
    internal static byte[] CreateWavFile(int format, int bits, int channels, byte[] data)
    {
        var file = new byte[44 + data.Length];
        "RIFF????WAVEfmt "u8.CopyTo(file);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(20), (short)format);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(22), (short)channels);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(24), 8000);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(34), (short)bits);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), data.Length);
        data.CopyTo(file, 44);
        return file;
    }
}
