/*
 * Packs a finished mix into an in-memory WAV file: a header with the sizes, then the samples,
 * interleaved left and right or averaged to mono. The frame count must be settled first, because
 * the header states it before any sample is written.
 */
using System.Text;

namespace FleetClient.ContentBuilder;

/// <summary>Writes 16-bit WAV files.</summary>
internal static class WavWriter
{
    /// <summary>Encodes a normalised sound. Silence at the end is cut off.</summary>
    public static byte[] Encode(StereoBuffer sound, SoundRecipe recipe)
    {
        var gain = recipe.Level * short.MaxValue;
        // A loop keeps its full length, since cutting quiet samples would shift the point where it
        // repeats.
        var frameCount = recipe.IsLoop ? sound.Length : GetAudibleLength(sound);
        var channelCount = recipe.IsMono ? 1 : 2;
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file, Encoding.ASCII);
        writer.Write("RIFF"u8);
        // Number of bytes after this field: the 44-byte header without its first 8, plus two per
        // sample.
        writer.Write(36 + frameCount * channelCount * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channelCount);
        writer.Write(recipe.Rate);
        writer.Write(recipe.Rate * channelCount * 2);
        writer.Write((short)(channelCount * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(frameCount * channelCount * 2);
        for (var i = 0; i < frameCount; i++)
        {
            if (recipe.IsMono)
            {
                writer.Write((short)((sound.Left[i] + sound.Right[i]) / 2f * gain));
            }
            else
            {
                writer.Write((short)(sound.Left[i] * gain));
                writer.Write((short)(sound.Right[i] * gain));
            }
        }

        return file.ToArray();
    }

    private static int GetAudibleLength(StereoBuffer sound)
    {
        const float SilenceThreshold = 0.001f;
        var length = sound.Length;
        // Both channels must be silent, and at least one frame remains unless the sound is empty.
        while (length > 1 && MathF.Abs(sound.Left[length - 1]) < SilenceThreshold
            && MathF.Abs(sound.Right[length - 1]) < SilenceThreshold)
        {
            length--;
        }

        return length;
    }
}
