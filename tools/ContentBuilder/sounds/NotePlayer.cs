using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Renders single notes of an instrument. Thread-safe.</summary>
internal sealed class NotePlayer(Instrument sound, int rate, float pan)
{
    /// <summary>Number of samples between updates of pitch, filter and volume.</summary>
    private const int Block = 16;

    /// <summary>Renders a note from its first sample to the end of its release.</summary>
    public StereoBuffer Play(Note note, int seed)
    {
        var random = new Random(seed);
        var voices = new Voice[sound.Voices];
        for (var i = 0; i < voices.Length; i++)
        {
            var place = voices.Length == 1 ? 0f : 2f * i / (voices.Length - 1) - 1f;
            var side = Math.Clamp(pan + place * 0.8f, -1f, 1f);
            var (right, left) = PortableMath.SinCos((side + 1f) * MathF.PI / 4f);
            voices[i] = new Voice
            {
                Wave = new Oscillator(sound.Wave, voices.Length == 1 ? 0f : random.NextSingle(), random.Next()),
                Bell = new Oscillator(Wave.Sine, 0f, 0),
                Tuning = PortableMath.Pow(2f, place * sound.Detune / 12f),
                Left = left / MathF.Sqrt(voices.Length),
                Right = right / MathF.Sqrt(voices.Length),
            };
        }

        var result = new StereoBuffer((int)((note.Length + sound.Release) * rate));
        var drift = random.NextSingle();
        Filter leftFilter = default, rightFilter = default;
        for (var done = 0; done < result.Length; done += Block)
        {
            var time = (float)done / rate;
            var step = Score.FrequencyOf(note.Pitch + BendAt(time)) / rate;
            var bell = sound.BellDepth * PortableMath.Exp(-time / sound.BellDecay);
            if (sound.Cutoff > 0f)
            {
                leftFilter.Tune(CutoffAt(time, drift), sound.Resonance, rate);
                rightFilter.Tune(CutoffAt(time, drift), sound.Resonance, rate);
            }

            var loudness = LoudnessAt(time, note.Length) * note.Strength;
            var change = (LoudnessAt(time + (float)Block / rate, note.Length) * note.Strength - loudness) / Block;
            for (var i = done; i < Math.Min(done + Block, result.Length); i++)
            {
                float left = 0f, right = 0f;
                foreach (ref var voice in voices.AsSpan())
                {
                    var bent = 1f;
                    if (bell > 0.001f)
                    {
                        bent += bell * sound.BellRatio * voice.Bell.Next(step * sound.BellRatio);
                    }

                    var value = voice.Wave.Next(step * voice.Tuning * bent);
                    left += value * voice.Left;
                    right += value * voice.Right;
                }

                if (sound.Cutoff > 0f)
                {
                    left = leftFilter.Next(left, sound.Filter);
                    right = rightFilter.Next(right, sound.Filter);
                }

                result.Left[i] = left * loudness;
                result.Right[i] = right * loudness;
                loudness += change;
            }
        }

        return result;
    }

    private float BendAt(float time) =>
        sound.Slide * PortableMath.Exp(-3f * time / sound.SlideTime)
        + sound.Vibrato * MathF.Min(time, 1f) * PortableMath.Sin(time * sound.VibratoRate * MathF.Tau);

    private float CutoffAt(float time, float drift)
    {
        var end = sound.CutoffEnd > 0f ? sound.CutoffEnd : sound.Cutoff;
        var way = MathF.Min(time / sound.CutoffTime, 1f);
        var wander = sound.Drift * PortableMath.Sin((time * sound.DriftRate + drift) * MathF.Tau);
        return sound.Cutoff * PortableMath.Pow(end / sound.Cutoff, way) * PortableMath.Pow(2f, wander);
    }

    private float LoudnessAt(float time, float length)
    {
        var held = HeldAt(MathF.Min(time, length));
        if (time <= length)
        {
            return held;
        }

        var left = 1f - (time - length) / sound.Release;
        return held * left * left;
    }

    private float HeldAt(float time)
    {
        if (time < sound.Attack)
        {
            var way = time / sound.Attack;
            return way * (2f - way);
        }

        return sound.Sustain + (1f - sound.Sustain) * PortableMath.Exp(-3f * (time - sound.Attack) / sound.Decay);
    }

    private struct Voice
    {
        public Oscillator Wave;
        public Oscillator Bell;
        public float Tuning;
        public float Left;
        public float Right;
    }
}
