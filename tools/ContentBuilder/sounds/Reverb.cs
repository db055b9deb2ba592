/*
 * Computes two room effects: dense reverb from a network of delay lines, and separate echoes. Both
 * methods return the effect alone, as long as the source, for the caller to add to its mix.
 * Neither keeps state between calls. For a loop, the first pass only fills the delays, and the
 * second overwrites its output.
 */
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Reverb of eight delay lines that feed each other. Loops are processed twice, so that the reverb of the end is heard at
/// the beginning.
/// </summary>
internal static class Reverb
{
    private static readonly float[] lineDelays = [0.0297f, 0.0371f, 0.0411f, 0.0437f, 0.0533f, 0.0617f, 0.0683f, 0.0797f];

    public static StereoBuffer Reverberate(StereoBuffer source, SoundRecipe recipe)
    {
        var delayLines = Array.ConvertAll(lineDelays, seconds => new float[(int)(seconds * recipe.Rate)]);
        // Each trip through a line scales the sound so that it falls to a thousandth after
        // Room.Seconds: for the 0.0297 s line and 1.5 s, the gain is about 0.87.
        var gains = Array.ConvertAll(lineDelays, seconds => PortableMath.Pow(0.001f, seconds / recipe.Room.Seconds));
        var filtered = new float[delayLines.Length];
        var outputs = new float[delayLines.Length];
        var indices = new int[delayLines.Length];
        var result = new StereoBuffer(source.Length);
        var damping = recipe.Room.Softness * 0.8f;
        for (var pass = recipe.IsLoop ? 0 : 1; pass < 2; pass++)
        {
            for (var i = 0; i < source.Length; i++)
            {
                var sum = 0f;
                for (var line = 0; line < delayLines.Length; line++)
                {
                    filtered[line] += (delayLines[line][indices[line]] - filtered[line]) * (1f - damping);
                    outputs[line] = filtered[line] * gains[line];
                    sum += outputs[line];
                }

                // Taking a quarter of the sum from each line mixes them without changing their
                // total energy, so only gains and damping make the sound die away. A lone output
                // of 1 becomes 0.75 in its own line and -0.25 in the other seven.
                sum *= 2f / delayLines.Length;
                for (var line = 0; line < delayLines.Length; line++)
                {
                    var input = (line & 1) == 0 ? source.Left[i] : source.Right[i];
                    delayLines[line][indices[line]] = outputs[line] - sum + input;
                    indices[line] = indices[line] + 1 == delayLines[line].Length ? 0 : indices[line] + 1;
                }

                result.Left[i] = (outputs[0] + outputs[2] - outputs[5] + outputs[6]) * 0.4f;
                result.Right[i] = (outputs[1] + outputs[3] - outputs[4] + outputs[7]) * 0.4f;
            }
        }

        return result;
    }

    /// <summary>Echoes that alternate between left and right, each quieter than the last.</summary>
    public static StereoBuffer CreateEchoes(StereoBuffer source, SoundRecipe recipe)
    {
        var delay = (int)(recipe.Room.EchoBeats * recipe.SecondsPerBeat * recipe.Rate);
        var result = new StereoBuffer(source.Length);
        for (var pass = recipe.IsLoop ? 0 : 1; pass < 2; pass++)
        {
            for (var i = 0; i < source.Length; i++)
            {
                var delayedIndex = i - delay;
                if (delayedIndex < 0 && !recipe.IsLoop)
                {
                    continue;
                }

                // In a loop, the first samples read from the end, where the second pass finds the
                // echoes left by the first.
                delayedIndex = (delayedIndex + source.Length) % source.Length;
                // With a feedback of 0.45, a click of 1 on the left returns as 1 on the left, 0.45
                // on the right, then about 0.2 on the left.
                result.Left[i] = source.Left[delayedIndex] + result.Right[delayedIndex] * recipe.Room.EchoFeedback;
                result.Right[i] = (source.Right[delayedIndex] + result.Left[delayedIndex]) * recipe.Room.EchoFeedback;
            }
        }

        return result;
    }
}
