namespace FleetEngine;

/// <summary>
/// Plays a clip, flat or from where its object stands. It follows the real clock, with a sound device or without, and
/// stops when its object is switched off.
/// </summary>
public sealed class AudioSource : Component
{
    /// <summary>Sums of frame times miss the end of a clip by less than this.</summary>
    private const double Tolerance = 1e-5;

    private AudioClip? clip;
    private Voice? voice;
    private bool loop;

    /// <summary>When the clip would have begun for its current pass; while paused, how far it had got.</summary>
    private double start;
    private bool isPaused;

    /// <summary>Another clip ends what is playing.</summary>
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

    /// <summary>0 to 1.</summary>
    [Authored]
    public float Volume { get; set; } = 1f;

    /// <summary>Switched off while playing, it lets the current pass be the last.</summary>
    [Authored]
    public bool Loop
    {
        get => loop;
        set
        {
            if (loop && !value && voice is not null)
            {
                var passes = Math.Floor(Place / Seconds) * Seconds;
                start += isPaused ? -passes : passes;
            }

            loop = value;
            voice?.IsLooping = value;
        }
    }

    /// <summary>Plays whenever the source becomes active.</summary>
    [Authored]
    public bool PlayOnWake { get; set; } = true;

    /// <summary>None leaves the sound as it is.</summary>
    [Authored]
    public MixerGroup? Group { get; set; }

    /// <summary>0 is heard alike everywhere, 1 comes from the object's place.</summary>
    [Authored]
    public float SpatialBlend { get; set; }

    /// <summary>Units from the listener beyond which a positional sound is not heard.</summary>
    [Authored]
    public float MaxDistance { get; set; } = 1000f;

    /// <summary>
    /// Loudness over the distance as a share of the largest, 0 to 1; without one it falls off evenly to the eye.
    /// </summary>
    [Authored]
    public Curve? Rolloff { get; set; }

    /// <summary>False while paused.</summary>
    public bool IsPlaying => voice is not null && !isPaused && !IsOver;

    /// <summary>Seconds into the clip; 0 when nothing plays. Setting it then does nothing.</summary>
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

    private double Place => isPaused ? start : Clock.UnscaledNow - start;

    private double Seconds => clip!.Sound.Seconds;

    /// <summary>Begins the clip; one that is playing already goes on, and a paused one is resumed.</summary>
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
            EngineLog.Warning($"A sound was not played: {Transform.Path} is not active.");
            return;
        }

        Begin(0);
    }

    public void Stop()
    {
        voice?.Stop();
        Leave();
    }

    public void Pause()
    {
        if (IsPlaying)
        {
            (start, isPaused) = (Place, true);
            voice!.IsPaused = true;
        }
    }

    public void Resume()
    {
        if (voice is not null && isPaused)
        {
            (start, isPaused) = (Clock.UnscaledNow - start, false);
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

    /// <summary>Brings the loudness up to date; false once the source has nothing to play any more.</summary>
    internal bool Follow()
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
            // The voice is a little behind the clock and plays its last samples by itself.
            Leave();
            return false;
        }

        var (left, right) = Hearing.Gains(this);
        voice.SetGain(left, right);
        return true;
    }

    private void Begin(double time)
    {
        (start, isPaused) = (Clock.UnscaledNow - time, false);
        voice = Sounds.Renderer.TakeVoice();
        voice.Begin(clip!.Sound, time, loop);
        Sounds.Begin(this, voice);
    }

    private void Leave()
    {
        voice?.Expiry = Clock.UnscaledNow + 1;
        voice = null;
        isPaused = false;
    }
}
