using System.Text;

namespace FleetClient.ContentBuilder;

/// <summary>Writes 16-bit WAV files.</summary>
internal static class WavWriter
{
    /// <summary>Encodes a normalised sound. Silence at the end is cut off.</summary>
    public static byte[] Encode(StereoBuffer sound, SoundRecipe recipe)
    {
        var gain = recipe.Level * short.MaxValue;
        var frames = recipe.IsLoop ? sound.Length : AudibleLength(sound);
        var channels = recipe.IsMono ? 1 : 2;
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file, Encoding.ASCII);
        writer.Write("RIFF"u8);
        writer.Write(36 + frames * channels * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(recipe.Rate);
        writer.Write(recipe.Rate * channels * 2);
        writer.Write((short)(channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(frames * channels * 2);
        for (var i = 0; i < frames; i++)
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

    private static int AudibleLength(StereoBuffer sound)
    {
        const float limit = 0.001f;
        var length = sound.Length;
        while (length > 1 && MathF.Abs(sound.Left[length - 1]) < limit && MathF.Abs(sound.Right[length - 1]) < limit)
        {
            length--;
        }

        return length;
    }
}
