using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Reverb of eight delay lines that feed each other. Loops are processed twice, so that the reverb of the end is heard at
/// the beginning.
/// </summary>
internal static class Reverb
{
    private static readonly float[] delays = [0.0297f, 0.0371f, 0.0411f, 0.0437f, 0.0533f, 0.0617f, 0.0683f, 0.0797f];

    public static StereoBuffer Reverberate(StereoBuffer source, SoundRecipe recipe)
    {
        var lines = Array.ConvertAll(delays, seconds => new float[(int)(seconds * recipe.Rate)]);
        var keep = Array.ConvertAll(delays, seconds => PortableMath.Pow(0.001f, seconds / recipe.Room.Seconds));
        var soft = new float[lines.Length];
        var heard = new float[lines.Length];
        var places = new int[lines.Length];
        var result = new StereoBuffer(source.Length);
        var softness = recipe.Room.Softness * 0.8f;
        for (var pass = recipe.IsLoop ? 0 : 1; pass < 2; pass++)
        {
            for (var i = 0; i < source.Length; i++)
            {
                var sum = 0f;
                for (var line = 0; line < lines.Length; line++)
                {
                    soft[line] += (lines[line][places[line]] - soft[line]) * (1f - softness);
                    heard[line] = soft[line] * keep[line];
                    sum += heard[line];
                }

                sum *= 2f / lines.Length;
                for (var line = 0; line < lines.Length; line++)
                {
                    var input = (line & 1) == 0 ? source.Left[i] : source.Right[i];
                    lines[line][places[line]] = heard[line] - sum + input;
                    places[line] = places[line] + 1 == lines[line].Length ? 0 : places[line] + 1;
                }

                result.Left[i] = (heard[0] + heard[2] - heard[5] + heard[6]) * 0.4f;
                result.Right[i] = (heard[1] + heard[3] - heard[4] + heard[7]) * 0.4f;
            }
        }

        return result;
    }

    /// <summary>Echoes that alternate between left and right, each quieter than the last.</summary>
    public static StereoBuffer Echo(StereoBuffer source, SoundRecipe recipe)
    {
        var delay = (int)(recipe.Room.EchoBeats * recipe.SecondsPerBeat * recipe.Rate);
        var result = new StereoBuffer(source.Length);
        for (var pass = recipe.IsLoop ? 0 : 1; pass < 2; pass++)
        {
            for (var i = 0; i < source.Length; i++)
            {
                var before = i - delay;
                if (before < 0 && !recipe.IsLoop)
                {
                    continue;
                }

                before = (before + source.Length) % source.Length;
                result.Left[i] = source.Left[before] + result.Right[before] * recipe.Room.EchoFeedback;
                result.Right[i] = (source.Right[before] + result.Left[before]) * recipe.Room.EchoFeedback;
            }
        }

        return result;
    }
}
