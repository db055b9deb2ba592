using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays timeline directors one after another, each with its own duration and number of repetitions. Disabled while
/// nothing is playing.
/// </summary>
[Scripted]
public sealed partial class PlayableDirectorGroup : Component, IFrameUpdate
{
    private const float MinDuration = 0.1f;
    private const float EndSeconds = 1.5f;

    /// <summary>True to play automatically, without a callback.</summary>
    [Authored]
    public bool PlayOnAwake;

    [Authored]
    public PlayableGroup[] m_playableGroups = [];

    private TimelineDirector? currentDirector;
    private PlayableGroup? currentStep;
    private float elapsedSeconds;
    private int stepIndex;
    private int playCount;
    private bool isPaused;
    private bool wasDialogRequested;
    private bool keepsFinishedVisible;
    private Action? playFinishCallBack;
    private Action<int>? playNextCallBack;

    /// <summary>Not used in C#; kept as part of the script API.</summary>
    public bool m_isUseKeycode { get; private set; }

    /// <summary>Plays the sequence from the first step.</summary>
    /// <returns>Total duration of all steps in seconds.</returns>
    public float Play(Action? onFinished)
    {
        playFinishCallBack = onFinished;
        var totalDuration = 0f;
        foreach (var step in m_playableGroups)
        {
            if (!Exists(step.m_playableAsset))
            {
                continue;
            }

            if (step.m_playDuration is >= 0f and <= MinDuration)
            {
                step.m_playDuration = step.m_playableAsset.Duration;
            }

            totalDuration += step.m_playDuration * Math.Max(1, step.m_playCount);
        }

        stepIndex = 0;
        PushNextPlayGroup(isLoop: false);
        return totalDuration;
    }

    /// <summary>Plays the sequence from the first step and reports each step.</summary>
    /// <param name="onFinished">Called after the last step.</param>
    /// <param name="onNext">Called at the start of each step with its index, starting at 0.</param>
    /// <inheritdoc cref="Play(Action)"/>
    public float Play(Action? onFinished, Action<int>? onNext)
    {
        playNextCallBack = onNext;
        return Play(onFinished);
    }

    /// <summary>Ends the current repetition of the step immediately.</summary>
    public void PlayFinish()
    {
        if (currentStep is null)
        {
            return;
        }

        if (playCount < currentStep.m_playCount)
        {
            playCount++;
            PushNextPlayGroup(isLoop: true);
        }
        else
        {
            stepIndex++;
            PushNextPlayGroup(isLoop: false);
        }
    }

    /// <summary>Stops the sequence. It can be continued only with <see cref="PlayFinish"/>.</summary>
    public void Stop(bool isCallStopEvent)
    {
        if (Exists(currentDirector) && elapsedSeconds > 0f && !keepsFinishedVisible)
        {
            currentDirector.Stop();
            currentDirector.Owner.Active = false;
        }

        currentDirector = null;
        Enabled = false;
        if (isCallStopEvent)
        {
            playFinishCallBack?.Invoke();
        }
    }

    public void RePlayFromPause()
    {
        isPaused = false;
        currentDirector?.Resume();
    }

    public bool IsPauseState() => isPaused;

    /// <summary>
    /// Jumps to a time before the end of the current step, in seconds. Does nothing if that time has already passed.
    /// </summary>
    public void PlayEndFrame(float leftTime = EndSeconds)
    {
        if (Exists(currentDirector) && currentDirector.Duration >= elapsedSeconds + leftTime)
        {
            elapsedSeconds = currentDirector.Duration - leftTime;
            currentDirector.Time = currentDirector.InitialTime + elapsedSeconds;
        }
    }

    /// <summary>Sets whether the objects of finished steps stay visible.</summary>
    public void SetNotHideLast(bool isNotHide) => keepsFinishedVisible = isNotHide;

    public void SetIsUseKeycodeTrigger(bool isUse) => m_isUseKeycode = isUse;

    /// <summary>Releases the director and the callback.</summary>
    public void Destroy() => (playFinishCallBack, currentDirector, currentStep) = (null, null, null);

    public void FrameUpdate()
    {
        if (currentStep is not null)
        {
            RequestDialog(currentStep);
            if (!isPaused && currentStep.m_playDuration > 0f && elapsedSeconds >= currentStep.m_playDuration)
            {
                PlayFinish();
            }
        }

        elapsedSeconds += Clock.Delta;
    }

    protected override void OnStarted()
    {
        if (PlayOnAwake)
        {
            Play(null);
        }
        else
        {
            Enabled = currentStep is not null;
        }
    }

    /// <summary>Starts the step's dialogue if it has one. Runs once per repetition.</summary>
    private void RequestDialog(PlayableGroup step)
    {
        if (!wasDialogRequested && step.m_dialogId > 0 && elapsedSeconds > step.m_dialogTriggerTime && step.m_dialogPause)
        {
            currentDirector?.Pause();
            isPaused = true;
        }

        wasDialogRequested = true;
    }

    private void PushNextPlayGroup(bool isLoop)
    {
        var hasEnded = stepIndex >= m_playableGroups.Length;
        if (Exists(currentDirector))
        {
            // The object of the last step stays visible.
            currentDirector.Owner.Active &= hasEnded || keepsFinishedVisible;
            currentDirector.Stop();
        }

        currentDirector = null;
        Enabled = !hasEnded;
        if (hasEnded)
        {
            currentStep = null;
            playFinishCallBack?.Invoke();
            return;
        }

        currentStep = m_playableGroups[stepIndex];
        currentDirector = currentStep.m_playableAsset;
        (isPaused, wasDialogRequested, elapsedSeconds) = (false, false, 0f);
        playCount = isLoop ? playCount : 1;
        if (Exists(currentDirector))
        {
            currentDirector.Owner.Active = true;
            currentDirector.Play();
            playNextCallBack?.Invoke(stepIndex);
        }
    }
}
