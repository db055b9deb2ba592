/*
 * Decodes a whole MP3 stream into 16-bit samples in memory, as the fallback of SoundData.Decode
 * for data that isn't WAV.
 */
using NLayer;

namespace FleetEngine;

internal static class Mp3Reader
{
    public static SoundData ReadSound(Stream file)
    {
        try
        {
            using var decoder = new MpegFile(file);
            var samples = new List<short>();
            var buffer = new float[16 * 1024];
            // The count covers the samples of all channels and can be less than the buffer length,
            // so only that part is converted.
            while (decoder.ReadSamples(buffer, 0, buffer.Length) is > 0 and var count)
            {
                foreach (var value in buffer.AsSpan(0, count))
                {
                    samples.Add(SoundData.ToSample(value));
                }
            }

            return new SoundData([.. samples], decoder.Channels, decoder.SampleRate);
        }
        catch (Exception error)
        {
            // The decoder throws exceptions of many different types for damaged files.
            throw new InvalidDataException("it is not a valid WAV or MP3 file", error);
        }
    }
}
