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
    private const float MaxFadeSeconds = 0.8f;

    private ISound? sound;
    private int channels;
    private VoiceSamples samples = VoiceSamples.None;

    /// <summary>
    /// Position in the current loop pass, and the start of that pass in the sample buffer, both in frames.
    /// </summary>
    private double position;
    private long loopStart;
    private float leftGain;
    private float rightGain;
    private bool hasStarted;

    private volatile float targetLeftGain;
    private volatile float targetRightGain;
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

    /// <summary>True if no source controls the voice any more.</summary>
    public bool IsReleased => Expiry < double.PositiveInfinity;

    /// <summary>True if nothing is left to hear: the voice has played all samples, or its time is up.</summary>
    public bool IsOver => isFinished || Clock.UnscaledNow > Expiry;

    /// <summary>True once the device's thread no longer uses the voice.</summary>
    public bool IsFinished => isFinished;

    /// <param name="start">Start position in the clip, in seconds.</param>
    public void Begin(ISound sound, double start, bool isLooping)
    {
        (this.sound, channels, position, loopStart) = (sound, sound.Channels, start * sound.Rate, 0);
        samples = sound.CreateVoiceSamples((int)position);
        (leftGain, rightGain, hasStarted, Expiry) = (0f, 0f, false, double.PositiveInfinity);
        (targetLeftGain, targetRightGain) = (0f, 0f);
        (this.isLooping, isPaused, isStopped) = (isLooping, false, false);
        isFinished = false;
    }

    public void SetGain(float leftGain, float rightGain) => (targetLeftGain, targetRightGain) = (leftGain, rightGain);

    public void Stop() => isStopped = true;

    /// <summary>Adds the next samples to a buffer, interleaved for left and right.</summary>
    public void Mix(Span<float> buffer, int sampleRate)
    {
        if (isFinished)
        {
            return;
        }

        var frameCount = buffer.Length / 2;
        var isSilenced = isPaused || isStopped;
        var (nextLeftGain, nextRightGain) = isSilenced ? (0f, 0f) : (targetLeftGain, targetRightGain);
        if (isStopped && sound is StreamedSound)
        {
            var maxChange = frameCount / (sampleRate * MaxFadeSeconds);
            (nextLeftGain, nextRightGain) = (MathF.Max(leftGain - maxChange, 0f), MathF.Max(rightGain - maxChange, 0f));
        }

        if (!hasStarted)
        {
            // Start at full volume, because interpolating from 0 would soften the attack.
            (leftGain, rightGain, hasStarted) = (nextLeftGain, nextRightGain, true);
        }

        if (isSilenced && leftGain == 0f && rightGain == 0f)
        {
            isFinished = isStopped;
            return;
        }

        var frameStep = (double)sound!.Rate / sampleRate;
        if (!samples.HasFrames(loopStart + (long)position, loopStart + (long)(position + frameCount * frameStep) + 2))
        {
            return;
        }

        var (leftGainStep, rightGainStep) = ((nextLeftGain - leftGain) / frameCount, (nextRightGain - rightGain) / frameCount);
        var (totalFrames, hasEnded) = (sound.FrameCount, false);
        for (var i = 0; i < frameCount; i++)
        {
            if (position >= totalFrames)
            {
                if (!isLooping)
                {
                    hasEnded = true;
                    break;
                }

                position %= totalFrames;
                loopStart += samples.LoopOffset;
            }

            var frame = (int)position;
            var nextFrame = frame + 1 < totalFrames ? frame + 1 : isLooping ? samples.LoopOffset : frame;
            var fraction = (float)(position - frame);
            float leftSample = Sample(frame, 0), rightSample;
            leftSample += (Sample(nextFrame, 0) - leftSample) * fraction;
            if (channels == 1)
            {
                rightSample = leftSample;
            }
            else
            {
                rightSample = Sample(frame, 1);
                rightSample += (Sample(nextFrame, 1) - rightSample) * fraction;
            }

            leftGain += leftGainStep;
            rightGain += rightGainStep;
            buffer[2 * i] += leftSample * leftGain;
            buffer[2 * i + 1] += rightSample * rightGain;
            position += frameStep;
        }

        (leftGain, rightGain) = (nextLeftGain, nextRightGain);
        isFinished = hasEnded;
    }

    private float Sample(int frame, int channel) =>
        samples.Buffer[(int)((loopStart + frame) & samples.Mask) * channels + channel] * (1f / 32768f);
}
