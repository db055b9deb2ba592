using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Generates a few sounds.</summary>
internal static class ToneGenerator
{
    private const int Rate = 32000;

    public static AudioClip CreateClick() => CreateClip("click", 0.08, t =>
        Math.Sin(t * Math.Tau * 1900) * Math.Exp(-t * 70) * 0.6);

    /// <summary>A falling tone.</summary>
    public static AudioClip CreateLaser() => CreateClip("laser", 0.45, t =>
        Math.Sin(Math.Tau * (180 * t + 1500 / 9.0 * (1 - Math.Exp(-9 * t)))) * Math.Exp(-t * 7) * 0.5);

    /// <summary>Noise that fades and loses its high frequencies.</summary>
    public static AudioClip CreateExplosion()
    {
        var random = new RandomSource(7);
        var filtered = 0.0;
        return CreateClip("explosion", 1.8, t =>
        {
            filtered += (random.Range(-1f, 1f) - filtered) * (0.02 + 0.5 * Math.Exp(-t * 5));
            return filtered * Math.Exp(-t * 2.6) * 1.4;
        });
    }

    /// <summary>Engine hum. Loops seamlessly, because all frequencies are whole numbers of hertz.</summary>
    public static AudioClip CreateEngine(int frequency) => CreateClip("engine", 1, t =>
        (Math.Sin(t * Math.Tau * frequency)
            + 0.5 * Math.Sin(t * Math.Tau * frequency * 2)
            + 0.3 * Math.Sin(t * Math.Tau * frequency * 3))
        * (0.8 + 0.2 * Math.Sin(t * Math.Tau * 8)) * 0.35);

    /// <summary>Four slow chords in a seamless loop.</summary>
    public static AudioClip CreateMusic()
    {
        double[][] chords =
        [
            [110, 220, 261.6, 329.6], [87.3, 220, 261.6, 349.2], [130.8, 196, 261.6, 329.6], [98, 196, 246.9, 293.7],
        ];
        return CreateClip("music", 16, t =>
        {
            var sum = 0.0;
            for (var i = 0; i < chords.Length; i++)
            {
                // Cross-fades neighbouring chords.
                var distance = Math.Abs((t / 4 - i + 2 + 4) % 4 - 2);
                var loudness = distance < 1 ? Math.Pow(Math.Cos(distance * Math.PI / 2), 2) : 0;
                foreach (var frequency in chords[i])
                {
                    // Rounded so that the 16-second loop contains a whole number of periods.
                    sum += loudness * Math.Sin(t * Math.Tau * Math.Round(frequency * 16) / 16);
                }
            }

            return sum * 0.12;
        });
    }

    private static AudioClip CreateClip(string name, double seconds, Func<double, double> getSample)
    {
        var samples = new short[(int)(seconds * Rate)];
        for (var i = 0; i < samples.Length; i++)
        {
            samples[i] = (short)(Math.Clamp(getSample((double)i / Rate), -1, 1) * short.MaxValue);
        }

        return new AudioClip(name, new SoundData(samples, 1, Rate));
    }
}
