using FleetEngine;

namespace FleetClient;

/// <summary>Plays directors one after another, each so many times and for so long. Off when it has nothing to play.</summary>
[Scripted]
public sealed partial class PlayableDirectorGroup : Component, IFrameUpdate
{
    private const float ShortestDuration = 0.1f;
    private const float EndSeconds = 1.5f;

    /// <summary>Plays by itself, and tells nobody.</summary>
    [Authored]
    public bool PlayOnAwake;

    [Authored]
    public PlayableGroup[] m_playableGroups = [];

    private TimelineDirector? playable;
    private PlayableGroup? current;
    private float time;
    private int index;
    private int playCount;
    private bool isPaused;
    private bool wasDialogAsked;
    private bool keepsLast;
    private Action? playFinishCallBack;
    private Action<int>? playNextCallBack;

    /// <summary>Kept for scripts.</summary>
    public bool m_isUseKeycode { get; private set; }

    /// <summary>Begins with the first step.</summary>
    /// <returns>The seconds of all steps.</returns>
    public float Play(Action? finish)
    {
        playFinishCallBack = finish;
        var total = 0f;
        foreach (var step in m_playableGroups)
        {
            if (!Exists(step.m_playableAsset))
            {
                continue;
            }

            if (step.m_playDuration is >= 0f and <= ShortestDuration)
            {
                step.m_playDuration = step.m_playableAsset.Duration;
            }

            total += step.m_playDuration * Math.Max(1, step.m_playCount);
        }

        index = 0;
        PushNextPlayGroup(isLoop: false);
        return total;
    }

    /// <param name="finish">Called after the last step.</param>
    /// <param name="next">Called with the number of each step that begins, from 0 on.</param>
    /// <inheritdoc cref="Play(Action)"/>
    public float Play(Action? finish, Action<int>? next)
    {
        playNextCallBack = next;
        return Play(finish);
    }

    /// <summary>Ends this play of the step now.</summary>
    public void PlayFinish()
    {
        if (current is null)
        {
            return;
        }

        if (playCount < current.m_playCount)
        {
            playCount++;
            PushNextPlayGroup(isLoop: true);
        }
        else
        {
            index++;
            PushNextPlayGroup(isLoop: false);
        }
    }

    /// <summary>Stops here. Only <see cref="PlayFinish"/> goes on from a stopped step.</summary>
    public void Stop(bool isCallStopEvent)
    {
        if (Exists(playable) && time > 0f && !keepsLast)
        {
            playable.Stop();
            playable.Owner.Active = false;
        }

        playable = null;
        Enabled = false;
        if (isCallStopEvent)
        {
            playFinishCallBack?.Invoke();
        }
    }

    public void RePlayFromPause()
    {
        isPaused = false;
        playable?.Resume();
    }

    public bool IsPauseState() => isPaused;

    /// <summary>Jumps to so many seconds before the end of the step, unless that is past.</summary>
    public void PlayEndFrame(float leftTime = EndSeconds)
    {
        if (Exists(playable) && playable.Duration >= time + leftTime)
        {
            time = playable.Duration - leftTime;
            playable.Time = playable.InitialTime + time;
        }
    }

    /// <summary>Whether directors stay to be seen when their step is over.</summary>
    public void SetNotHideLast(bool isNotHide) => keepsLast = isNotHide;

    public void SetIsUseKeycodeTrigger(bool isUse) => m_isUseKeycode = isUse;

    /// <summary>Forgets what it plays and whom to tell.</summary>
    public void Destroy() => (playFinishCallBack, playable, current) = (null, null, null);

    public void FrameUpdate()
    {
        if (current is not null)
        {
            AskForDialog(current);
            if (!isPaused && current.m_playDuration > 0f && time >= current.m_playDuration)
            {
                PlayFinish();
            }
        }

        time += Clock.Delta;
    }

    protected override void OnStarted()
    {
        if (PlayOnAwake)
        {
            Play(null);
        }
        else
        {
            Enabled = current is not null;
        }
    }

    /// <summary>Once for each beginning of a step.</summary>
    private void AskForDialog(PlayableGroup step)
    {
        if (!wasDialogAsked && step.m_dialogId > 0 && time > step.m_dialogTriggerTime && step.m_dialogPause)
        {
            playable?.Pause();
            isPaused = true;
        }

        wasDialogAsked = true;
    }

    private void PushNextPlayGroup(bool isLoop)
    {
        var isOver = index >= m_playableGroups.Length;
        if (Exists(playable))
        {
            // The last one stays to be seen.
            playable.Owner.Active &= isOver || keepsLast;
            playable.Stop();
        }

        playable = null;
        Enabled = !isOver;
        if (isOver)
        {
            current = null;
            playFinishCallBack?.Invoke();
            return;
        }

        current = m_playableGroups[index];
        playable = current.m_playableAsset;
        (isPaused, wasDialogAsked, time) = (false, false, 0f);
        playCount = isLoop ? playCount : 1;
        if (Exists(playable))
        {
            playable.Owner.Active = true;
            playable.Play();
            playNextCallBack?.Invoke(index);
        }
    }
}
