namespace FleetEngine;

/// <summary>
/// Plays a clip, either at equal volume everywhere or from the position of its object. Progress follows the unscaled
/// clock, even without a sound device. Stops when the object is deactivated.
/// </summary>
public sealed class AudioSource : Component
{
    /// <summary>Largest rounding error of summed frame times at the end of a clip, in seconds.</summary>
    private const double Tolerance = 1e-5;

    private AudioClip? clip;
    private Voice? voice;
    private bool loop;

    /// <summary>
    /// Unscaled clock time at which the current pass of the clip began. While paused: the position in the clip, in
    /// seconds.
    /// </summary>
    private double startTime;
    private bool isPaused;

    /// <summary>Sound to play. Setting another clip stops playback.</summary>
    [Authored]
    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (clip != value)
            {
                Stop();
                clip = value;
            }
        }
    }

    /// <summary>Volume from 0 to 1.</summary>
    [Authored]
    public float Volume { get; set; } = 1f;

    /// <summary>
    /// True to repeat the clip. Setting it to false during playback ends the sound after the current pass.
    /// </summary>
    [Authored]
    public bool Loop
    {
        get => loop;
        set
        {
            if (loop && !value && voice is not null)
            {
                var loopCount = Math.Floor(Place / Seconds) * Seconds;
                startTime += isPaused ? -loopCount : loopCount;
            }

            loop = value;
            voice?.IsLooping = value;
        }
    }

    /// <summary>Starts playback whenever the component is enabled.</summary>
    [Authored]
    public bool PlayOnWake { get; set; } = true;

    /// <summary>
    /// Mixer group that controls the volume together with other sources. Null plays at unchanged volume.
    /// </summary>
    [Authored]
    public MixerGroup? Group { get; set; }

    /// <summary>
    /// How much the volume depends on the position: 0 for equal volume everywhere, 1 for a fully positional sound.
    /// </summary>
    [Authored]
    public float SpatialBlend { get; set; }

    /// <summary>Distance from the listener, in world units, at which a positional sound becomes inaudible.</summary>
    [Authored]
    public float MaxDistance { get; set; } = 1000f;

    /// <summary>
    /// Volume from 0 to 1 over the distance, as a fraction of <see cref="MaxDistance"/>. Null uses a quadratic falloff.
    /// </summary>
    [Authored]
    public Curve? Rolloff { get; set; }

    public bool IsPlaying => voice is not null && !isPaused && !IsOver;

    /// <summary>Playback position in seconds. 0 if nothing plays; setting it then has no effect.</summary>
    public float Time
    {
        get => voice is null || IsOver ? 0f : (float)(Place % Seconds);
        set
        {
            if (voice is null || IsOver || value == Time)
            {
                return;
            }

            var wasPaused = isPaused;
            Stop();
            Begin(Math.Clamp(value, 0f, Seconds));
            if (wasPaused)
            {
                Pause();
            }
        }
    }

    internal bool IsOver => !loop && Place >= Seconds - Tolerance;

    private double Place => isPaused ? startTime : Clock.UnscaledNow - startTime;

    private double Seconds => clip!.Sound.Seconds;

    /// <summary>Starts the clip, or resumes it if paused. Has no effect if it is already playing.</summary>
    public void Play()
    {
        if (voice is not null && !IsOver)
        {
            Resume();
            return;
        }

        if (!Exists(clip))
        {
            return;
        }

        if (!IsActiveAndEnabled)
        {
            EngineLog.Warning($"The sound of {Transform.Path} can't be played: the object is inactive.");
            return;
        }

        Begin(0);
    }

    public void Stop()
    {
        voice?.Stop();
        ReleaseVoice();
    }

    public void Pause()
    {
        if (IsPlaying)
        {
            (startTime, isPaused) = (Place, true);
            voice!.IsPaused = true;
        }
    }

    public void Resume()
    {
        if (voice is not null && isPaused)
        {
            (startTime, isPaused) = (Clock.UnscaledNow - startTime, false);
            voice.IsPaused = false;
        }
    }

    protected override void OnEnabled()
    {
        if (PlayOnWake)
        {
            Play();
        }
    }

    protected override void OnDisabled() => Stop();

    /// <summary>
    /// Updates the volume of both channels: silent while the window is minimised. Returns false once playback has ended.
    /// </summary>
    internal bool UpdateVoice()
    {
        if (voice is null)
        {
            return false;
        }

        if (!Exists(clip))
        {
            Stop();
            return false;
        }

        if (!isPaused && IsOver)
        {
            // The voice lags slightly behind the clock, so let it play its last samples.
            ReleaseVoice();
            return false;
        }

        var (leftGain, rightGain) = App.IsPaused && !AudioListener.HearsWhileMinimized ? (0f, 0f) : SpatialAudio.GetGains(this);
        voice.SetGain(leftGain, rightGain);
        return true;
    }

    private void Begin(double time)
    {
        (startTime, isPaused) = (Clock.UnscaledNow - time, false);
        voice = AudioPlayback.Renderer.GetUnusedVoice();
        voice.Begin(clip!.Sound, time, loop);
        AudioPlayback.StartVoice(this, voice);
    }

    private void ReleaseVoice()
    {
        voice?.Expiry = Clock.UnscaledNow + 1;
        voice = null;
        isPaused = false;
    }
}
