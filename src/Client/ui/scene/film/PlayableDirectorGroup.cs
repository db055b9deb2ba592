using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays timeline directors one after another, each with its own duration and number of repetitions. Disabled while
/// nothing is playing.
/// </summary>
[Scripted]
public sealed partial class PlayableDirectorGroup : Component, IFrameUpdate
{
    private const float ShortestDuration = 0.1f;
    private const float EndSeconds = 1.5f;

    /// <summary>True to play automatically, without a callback.</summary>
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

    /// <summary>Not used in C#; kept as part of the script API.</summary>
    public bool m_isUseKeycode { get; private set; }

    /// <summary>Plays the sequence from the first step.</summary>
    /// <returns>Total duration of all steps in seconds.</returns>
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

    /// <summary>Plays the sequence from the first step and reports each step.</summary>
    /// <param name="finish">Called after the last step.</param>
    /// <param name="next">Called at the start of each step with its index, starting at 0.</param>
    /// <inheritdoc cref="Play(Action)"/>
    public float Play(Action? finish, Action<int>? next)
    {
        playNextCallBack = next;
        return Play(finish);
    }

    /// <summary>Ends the current repetition of the step immediately.</summary>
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

    /// <summary>Stops the sequence. It can be continued only with <see cref="PlayFinish"/>.</summary>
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

    /// <summary>
    /// Jumps to a time before the end of the current step, in seconds. Does nothing if that time has already passed.
    /// </summary>
    public void PlayEndFrame(float leftTime = EndSeconds)
    {
        if (Exists(playable) && playable.Duration >= time + leftTime)
        {
            time = playable.Duration - leftTime;
            playable.Time = playable.InitialTime + time;
        }
    }

    /// <summary>Sets whether the objects of finished steps stay visible.</summary>
    public void SetNotHideLast(bool isNotHide) => keepsLast = isNotHide;

    public void SetIsUseKeycodeTrigger(bool isUse) => m_isUseKeycode = isUse;

    /// <summary>Releases the director and the callback.</summary>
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

    /// <summary>Starts the step's dialogue if it has one. Runs once per repetition.</summary>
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
            // The object of the last step stays visible.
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
