/*
 * Synthesises single notes as stereo samples, from the attack to the end of the release.
 * RenderNote sets up the detuned voices, then works in blocks: pitch, bell depth and cutoff are
 * computed once per block, while oscillators, filters and the volume ramp advance with each
 * sample. The private methods are pure functions of time and the instrument's settings. Everything
 * that changes during rendering is local to the call, so parallel notes can share one player, and
 * the seed alone decides the random values.
 */
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Renders single notes of an instrument. Thread-safe.</summary>
internal sealed class NotePlayer(Instrument instrument, int sampleRate, float pan)
{
    /// <summary>Number of samples between updates of pitch, filter and volume.</summary>
    private const int Block = 16;

    /// <summary>Renders a note from its first sample to the end of its release.</summary>
    public StereoBuffer RenderNote(Note note, int seed)
    {
        var random = new Random(seed);
        var voices = new Voice[instrument.Voices];
        for (var i = 0; i < voices.Length; i++)
        {
            // Spreads the voices evenly from -1 to 1, so three get -1, 0 and 1. A single voice
            // stays at 0, which also avoids a division by zero.
            var position = voices.Length == 1 ? 0f : 2f * i / (voices.Length - 1) - 1f;
            var voicePan = Math.Clamp(pan + position * 0.8f, -1f, 1f);
            // Constant-power panning: the angle runs from 0 at the left to a quarter turn at the
            // right, so the centre gives both channels about 0.707.
            var (right, left) = PortableMath.SinCos((voicePan + 1f) * MathF.PI / 4f);
            voices[i] = new Voice
            {
                Wave = new Oscillator(instrument.Wave, voices.Length == 1 ? 0f : random.NextSingle(), random.Next()),
                Bell = new Oscillator(Wave.Sine, 0f, 0),
                Tuning = PortableMath.Pow(2f, position * instrument.Detune / 12f),
                Left = left / MathF.Sqrt(voices.Length),
                Right = right / MathF.Sqrt(voices.Length),
            };
        }

        var result = new StereoBuffer((int)((note.Length + instrument.Release) * sampleRate));
        var driftPhase = random.NextSingle();
        Filter leftFilter = default, rightFilter = default;
        for (var blockStart = 0; blockStart < result.Length; blockStart += Block)
        {
            var time = (float)blockStart / sampleRate;
            var phaseStep = ScoreReader.PitchToFrequency(note.Pitch + GetPitchOffsetAt(time)) / sampleRate;
            var bellDepth = instrument.BellDepth * PortableMath.Exp(-time / instrument.BellDecay);
            if (instrument.Cutoff > 0f)
            {
                leftFilter.Configure(GetCutoffAt(time, driftPhase), instrument.Resonance, sampleRate);
                rightFilter.Configure(GetCutoffAt(time, driftPhase), instrument.Resonance, sampleRate);
            }

            var loudness = GetLoudnessAt(time, note.Length) * note.Strength;
            // Ramps towards the volume at the start of the next block, because a jump every 16
            // samples could be audible.
            var loudnessStep = (GetLoudnessAt(time + (float)Block / sampleRate, note.Length) * note.Strength - loudness) / Block;
            for (var i = blockStart; i < Math.Min(blockStart + Block, result.Length); i++)
            {
                float left = 0f, right = 0f;
                // The reference matters: on a copy, the oscillators' phases would not advance.
                foreach (ref var voice in voices.AsSpan())
                {
                    var frequencyFactor = 1f;
                    if (bellDepth > 0.001f)
                    {
                        frequencyFactor += bellDepth * instrument.BellRatio * voice.Bell.NextSample(
                            phaseStep * instrument.BellRatio);
                    }

                    var value = voice.Wave.NextSample(phaseStep * voice.Tuning * frequencyFactor);
                    left += value * voice.Left;
                    right += value * voice.Right;
                }

                if (instrument.Cutoff > 0f)
                {
                    left = leftFilter.ProcessSample(left, instrument.Filter);
                    right = rightFilter.ProcessSample(right, instrument.Filter);
                }

                result.Left[i] = left * loudness;
                result.Right[i] = right * loudness;
                loudness += loudnessStep;
            }
        }

        return result;
    }

    /// <summary>
    /// With a slide of -12, a note starts an octave low and is still about 0.6 semitones low after
    /// SlideTime, as exp(-3) is 0.05. Vibrato fades in over the first second.
    /// </summary>
    private float GetPitchOffsetAt(float time) =>
        instrument.Slide * PortableMath.Exp(-3f * time / instrument.SlideTime)
        + instrument.Vibrato * MathF.Min(time, 1f) * PortableMath.Sin(time * instrument.VibratoRate * MathF.Tau);

    /// <summary>
    /// Interpolates in octaves rather than hertz: from 200 to 3200 Hz, the halfway point is 800.
    /// Needs a Cutoff above 0, which the caller checks.
    /// </summary>
    private float GetCutoffAt(float time, float driftPhase)
    {
        var endCutoff = instrument.CutoffEnd > 0f ? instrument.CutoffEnd : instrument.Cutoff;
        var progress = MathF.Min(time / instrument.CutoffTime, 1f);
        var octaveOffset = instrument.Drift * PortableMath.Sin((time * instrument.DriftRate + driftPhase) * MathF.Tau);
        return instrument.Cutoff * PortableMath.Pow(endCutoff / instrument.Cutoff, progress) * PortableMath.Pow(2f, octaveOffset);
    }

    private float GetLoudnessAt(float time, float length)
    {
        // A note that ends during its attack fades from the level it had reached. The fade is
        // quadratic, leaving a quarter of that level halfway through the release.
        var level = GetSustainedLevelAt(MathF.Min(time, length));
        if (time <= length)
        {
            return level;
        }

        var remaining = 1f - (time - length) / instrument.Release;
        return level * remaining * remaining;
    }

    private float GetSustainedLevelAt(float time)
    {
        // An attack of 0 skips this branch and thus its division. The curve flattens towards the
        // peak, reaching 0.75 halfway.
        if (time < instrument.Attack)
        {
            var progress = time / instrument.Attack;
            return progress * (2f - progress);
        }

        return instrument.Sustain + (1f - instrument.Sustain) * PortableMath.Exp(
            -3f * (time - instrument.Attack) / instrument.Decay);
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
