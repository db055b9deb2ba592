namespace FleetEngine;

/// <summary>
/// Plays a clip into a texture, with its sound, on the real clock. Stopped or paused it leaves the last picture there.
/// </summary>
public sealed class VideoPlayer : Component, ILateUpdate
{
    /// <summary>Seconds by which sound and pictures may differ.</summary>
    private const float SoundTolerance = 0.05f;

    private VideoShow? show;
    private AudioSource? sound;
    private float time;

    /// <summary>A picture is to be drawn, whether it plays or not.</summary>
    private bool isDue;
    private bool hasStarted;

    /// <summary>Told once for each beginning, when the first picture comes.</summary>
    public event Action<VideoPlayer>? Started;

    /// <summary>Told at the end, each time it is reached. A looping clip then begins again.</summary>
    public event Action<VideoPlayer>? LoopPointReached;

    /// <summary>Another clip stops the one that plays.</summary>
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

    /// <summary>How loud the clip's own sound is, 0 to 1. No mixer changes it.</summary>
    [Authored]
    public float Volume { get; set; } = 1f;

    /// <summary>Where the pictures go; nothing plays without it.</summary>
    public RenderTexture? Target { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds into the clip. May be set at any time; the picture of that moment is shown.</summary>
    public float Time
    {
        get => time;
        set
        {
            (time, isDue) = (Math.Clamp(value, 0f, Exists(Clip) ? Clip.Duration : 0f), true);
            sound?.Time = time;
        }
    }

    /// <summary>Begins, or goes on after a pause.</summary>
    public void Play()
    {
        if (!IsPlaying && Exists(Clip) && Clip.Duration > 0f && IsActiveAndEnabled)
        {
            IsPlaying = true;
            time = time < Clip.Duration ? time : 0f;
            (isDue, hasStarted) = (true, hasStarted && time > 0f);
        }
    }

    public void Pause()
    {
        IsPlaying = false;
        sound?.Pause();
    }

    /// <summary>The next play begins anew.</summary>
    public void Stop()
    {
        (IsPlaying, isDue, hasStarted, time) = (false, false, false, 0f);
        sound?.Stop();
    }

    void ILateUpdate.LateUpdate()
    {
        if (!Exists(Clip) || !Exists(Target) || !(IsPlaying || isDue))
        {
            show?.Rest();
            return;
        }

        var isOver = false;
        if (IsPlaying && !isDue)
        {
            time += Clock.UnscaledDelta;
            isOver = time >= Clip.Duration;
            time = isOver && IsLooping ? time % Clip.Duration : MathF.Min(time, Clip.Duration);
        }

        isDue = false;
        show ??= Clip.Open();
        show.Draw(time, Target);
        if (isOver)
        {
            End();
        }
        else if (IsPlaying)
        {
            KeepSound();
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

    private void KeepSound()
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

        sound.Volume = Volume;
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
        show?.Dispose();
        (sound, show) = (null, null);
    }
}
