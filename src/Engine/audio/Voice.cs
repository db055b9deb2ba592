namespace FleetEngine;

/// <summary>
/// One playback of a clip. The main thread sets volume, pause and stop; the thread of the sound device mixes the samples.
/// Volume changes are interpolated over a block of samples to avoid clicks. Reused after it has finished.
/// </summary>
internal sealed class Voice
{
    /// <summary>
    /// Longest fade-out of a stopped long sound, in seconds. Without it, music would end abruptly. Must be shorter than the
    /// time after which a stopped voice is removed.
    /// </summary>
    private const float LongSoundFade = 0.8f;

    private ISound? sound;
    private int channels;
    private VoiceSamples samples = VoiceSamples.None;

    /// <summary>
    /// Position in the current loop pass, and the start of that pass in the sample buffer, both in frames.
    /// </summary>
    private double place;
    private long pass;
    private float left;
    private float right;
    private bool hasStarted;

    private volatile float wantedLeft;
    private volatile float wantedRight;
    private volatile bool isLooping;
    private volatile bool isPaused;
    private volatile bool isStopped;

    /// <summary>
    /// Passes ownership of the other fields between the threads: written last by the device's thread when it finishes,
    /// and by the main thread when it starts a new sound.
    /// </summary>
    private volatile bool isFinished = true;

    public bool IsLooping
    {
        set => isLooping = value;
    }

    public bool IsPaused
    {
        set => isPaused = value;
    }

    /// <summary>Unscaled clock time at which the voice counts as finished, even if no device plays it.</summary>
    public double Expiry { get; set; } = double.PositiveInfinity;

    /// <summary>True if nothing is left to hear: the voice has played all samples, or its time is up.</summary>
    public bool IsOver => isFinished || Clock.UnscaledNow > Expiry;

    /// <summary>True once the device's thread no longer uses the voice.</summary>
    public bool IsFinished => isFinished;

    /// <param name="start">Start position in the clip, in seconds.</param>
    public void Begin(ISound sound, double start, bool isLooping)
    {
        (this.sound, channels, place, pass) = (sound, sound.Channels, start * sound.Rate, 0);
        samples = sound.Begin((int)place);
        (left, right, hasStarted, Expiry) = (0f, 0f, false, double.PositiveInfinity);
        (wantedLeft, wantedRight) = (0f, 0f);
        (this.isLooping, isPaused, isStopped) = (isLooping, false, false);
        isFinished = false;
    }

    public void SetGain(float toLeft, float toRight) => (wantedLeft, wantedRight) = (toLeft, toRight);

    public void Stop() => isStopped = true;

    /// <summary>Adds the next samples to a buffer, interleaved for left and right.</summary>
    public void Mix(Span<float> block, int rate)
    {
        if (isFinished)
        {
            return;
        }

        var count = block.Length / 2;
        var isHeld = isPaused || isStopped;
        var (nextLeft, nextRight) = isHeld ? (0f, 0f) : (wantedLeft, wantedRight);
        if (isStopped && sound is LongSound)
        {
            var drop = count / (rate * LongSoundFade);
            (nextLeft, nextRight) = (MathF.Max(left - drop, 0f), MathF.Max(right - drop, 0f));
        }

        if (!hasStarted)
        {
            // Start at full volume, because interpolating from 0 would soften the attack.
            (left, right, hasStarted) = (nextLeft, nextRight, true);
        }

        if (isHeld && left == 0f && right == 0f)
        {
            isFinished = isStopped;
            return;
        }

        var step = (double)sound!.Rate / rate;
        if (!samples.Reach(pass + (long)place, pass + (long)(place + count * step) + 2))
        {
            return;
        }

        var (growLeft, growRight) = ((nextLeft - left) / count, (nextRight - right) / count);
        var (frames, hasEnded) = (sound.Frames, false);
        for (var i = 0; i < count; i++)
        {
            if (place >= frames)
            {
                if (!isLooping)
                {
                    hasEnded = true;
                    break;
                }

                place %= frames;
                pass += samples.Lap;
            }

            var frame = (int)place;
            var next = frame + 1 < frames ? frame + 1 : isLooping ? samples.Lap : frame;
            var share = (float)(place - frame);
            float first = Sample(frame, 0), second;
            first += (Sample(next, 0) - first) * share;
            if (channels == 1)
            {
                second = first;
            }
            else
            {
                second = Sample(frame, 1);
                second += (Sample(next, 1) - second) * share;
            }

            left += growLeft;
            right += growRight;
            block[2 * i] += first * left;
            block[2 * i + 1] += second * right;
            place += step;
        }

        (left, right) = (nextLeft, nextRight);
        isFinished = hasEnded;
    }

    private float Sample(int frame, int channel) =>
        samples.Buffer[(int)((pass + frame) & samples.Mask) * channels + channel] * (1f / 32768f);
}
