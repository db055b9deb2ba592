namespace FleetEngine;

/// <summary>
/// Plays a video clip with its sound into a render texture, in real time. When paused or stopped, the texture keeps the
/// last frame.
/// </summary>
public sealed class VideoPlayer : Component, ILateUpdate
{
    /// <summary>Maximum difference between sound and video, in seconds.</summary>
    private const float SoundTolerance = 0.05f;

    /// <summary>Duration of the fade-out if the sound is longer than the video, in seconds.</summary>
    private const float FadeSeconds = 1.5f;

    private VideoPlayback? playback;
    private AudioSource? sound;
    private float time;

    /// <summary>True if a frame must be drawn even when paused.</summary>
    private bool mustDraw;
    private bool hasStarted;

    /// <summary>Raised when playback starts from the beginning, with the first frame. Not raised after a pause.</summary>
    public event Action<VideoPlayer>? Started;

    /// <summary>Raised whenever the end is reached, also if the clip loops.</summary>
    public event Action<VideoPlayer>? LoopPointReached;

    /// <summary>Video to play. Setting another clip stops playback.</summary>
    [Authored]
    public VideoClip? Clip
    {
        get;
        set
        {
            if (field != value)
            {
                Close();
                field = value;
            }
        }
    }

    [Authored]
    public bool IsLooping { get; set; }

    /// <summary>Volume of the clip's sound, 0 to 1. Not affected by the mixer.</summary>
    [Authored]
    public float Volume { get; set; } = 1f;

    /// <summary>Texture to render to. Nothing plays while it is null.</summary>
    public RenderTexture? Target { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Position in seconds. Can be set at any time, also while paused.</summary>
    public float Time
    {
        get => time;
        set
        {
            (time, mustDraw) = (Math.Clamp(value, 0f, Exists(Clip) ? Clip.Duration : 0f), true);
            sound?.Time = time;
        }
    }

    /// <summary>Starts the video, or resumes it after a pause.</summary>
    public void Play()
    {
        if (!IsPlaying && Exists(Clip) && Clip.Duration > 0f && IsActiveAndEnabled)
        {
            IsPlaying = true;
            time = time < Clip.Duration ? time : 0f;
            (mustDraw, hasStarted) = (true, hasStarted && time > 0f);
        }
    }

    public void Pause()
    {
        IsPlaying = false;
        sound?.Pause();
    }

    /// <summary>Stops the video and returns to its beginning.</summary>
    public void Stop()
    {
        (IsPlaying, mustDraw, hasStarted, time) = (false, false, false, 0f);
        sound?.Stop();
    }

    void ILateUpdate.LateUpdate()
    {
        if (!Exists(Clip) || !Exists(Target) || !(IsPlaying || mustDraw))
        {
            playback?.Suspend();
            return;
        }

        var hasEnded = false;
        if (IsPlaying && !mustDraw)
        {
            time += Clock.UnscaledDelta;
            hasEnded = time >= Clip.Duration;
            time = hasEnded && IsLooping ? time % Clip.Duration : MathF.Min(time, Clip.Duration);
        }

        mustDraw = false;
        playback ??= Clip.Open();
        playback.Draw(time, Target);
        if (hasEnded)
        {
            End();
        }
        else if (IsPlaying)
        {
            SynchronizeSound();
            Begin();
        }
    }

    protected override void OnDisabled() => Pause();

    protected override void OnDestroyed() => Close();

    private void Begin()
    {
        if (!hasStarted)
        {
            hasStarted = true;
            Callbacks.Raise(Started, this);
        }
    }

    private void End()
    {
        sound?.Stop();
        IsPlaying = IsLooping;
        Callbacks.Raise(LoopPointReached, this);
    }

    private void SynchronizeSound()
    {
        if (!Exists(Clip?.Sound))
        {
            return;
        }

        if (sound is null)
        {
            sound = Owner.AddComponent<AudioSource>();
            (sound.PlayOnWake, sound.Clip) = (false, Clip.Sound);
        }

        var fade = Clip.Sound.Length > Clip.Duration ? (Clip.Duration - time) / FadeSeconds : 1f;
        sound.Volume = Volume * Maths.Clamp01(fade);
        if (!sound.IsPlaying && time < Clip.Sound.Length)
        {
            sound.Play();
            if (MathF.Abs(sound.Time - time) > SoundTolerance)
            {
                sound.Time = time;
            }
        }
    }

    private void Close()
    {
        Stop();
        Destroy(sound);
        playback?.Dispose();
        (sound, playback) = (null, null);
    }
}
