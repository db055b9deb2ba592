/*
 * Blends colour and alpha from two independent key lists. The constructor copies and sorts both
 * lists and fills in a white or opaque key where one is empty. Evaluate relies on this, because it
 * searches in time order and always indexes at least one key.
 */
namespace FleetEngine;

/// <summary>
/// Colour gradient over the range 0 to 1. Colour and alpha have separate keys, and are constant beyond the outer keys.
/// </summary>
public sealed class Gradient
{
    private readonly (float Time, Color Color)[] colors;
    private readonly (float Time, float Alpha)[] alphas;

    public Gradient(ReadOnlySpan<(float Time, Color Color)> colors, ReadOnlySpan<(float Time, float Alpha)> alphas)
    {
        this.colors = colors.IsEmpty ? [(0f, Color.White)] : colors.ToArray();
        this.alphas = alphas.IsEmpty ? [(0f, 1f)] : alphas.ToArray();
        Array.Sort(this.colors, static (a, b) => a.Time.CompareTo(b.Time));
        Array.Sort(this.alphas, static (a, b) => a.Time.CompareTo(b.Time));
    }

    /// <summary>Creates a gradient between two colours, including their alpha.</summary>
    public Gradient(Color start, Color end)
        : this([(0f, start), (1f, end)], [(0f, start.A), (1f, end.A)])
    {
    }

    /// <summary>Neutral gradient: multiplying by it changes nothing.</summary>
    public static Gradient White { get; } = new(Color.White, Color.White);

    public IReadOnlyList<(float Time, Color Color)> ColorKeys => colors;

    public IReadOnlyList<(float Time, float Alpha)> AlphaKeys => alphas;

    public Color Evaluate(float time)
    {
        // Ends as the index of the first key later than the time, or the key count if there is
        // none.
        var next = 0;
        while (next < colors.Length && colors[next].Time <= time)
        {
            next++;
        }

        // Outside the keys both indices clamp to the same key, and InverseLerp returns 0 for equal
        // times, so that key's colour is held. With keys at 0 and 1, time 0.25 blends a quarter of
        // the way.
        var (before, after) = (colors[Math.Max(next - 1, 0)], colors[Math.Min(next, colors.Length - 1)]);
        var color = Color.Lerp(before.Color, after.Color, Maths.InverseLerp(before.Time, after.Time, time));
        // Alpha stored in the colour keys is discarded here; only the alpha keys count.
        return color with { A = EvaluateAlpha(time) };
    }

    private float EvaluateAlpha(float time)
    {
        var next = 0;
        while (next < alphas.Length && alphas[next].Time <= time)
        {
            next++;
        }

        var (before, after) = (alphas[Math.Max(next - 1, 0)], alphas[Math.Min(next, alphas.Length - 1)]);
        return Maths.Lerp(before.Alpha, after.Alpha, Maths.InverseLerp(before.Time, after.Time, time));
    }
}
