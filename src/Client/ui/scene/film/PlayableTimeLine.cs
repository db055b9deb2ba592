using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays timelines one after another on a single director, each with its own number of repetitions. Skips missing ones.
/// </summary>
public sealed class PlayableTimeLine : Component, IFrameUpdate
{
    /// <summary>Step of the sequence: one timeline and its number of repetitions.</summary>
    public sealed class PlayableGroup
    {
        public TimelineAsset? m_playableAsset { get; set; }

        public int m_playCount { get; set; } = 1;

        /// <summary>Id of a dialogue that pauses the step; 0 for none.</summary>
        public int m_dialogId { get; set; }

        /// <summary>
        /// Seconds that must have passed in the step. Checked only in its first frame, so larger values prevent the dialogue.
        /// </summary>
        public float m_dialogTriggerTime { get; set; }

        public bool m_dialogPause { get; set; }
    }

    /// <summary>True to play automatically, without a callback.</summary>
    [Authored]
    public bool PlayOnAwake;

    /// <summary>Director that plays the timelines. Null uses the one on the same object.</summary>
    [Authored]
    public TimelineDirector? m_playable;

    [Authored]
    public PlayableGroup[] m_playableGroups = [];

    private PlayableGroup? currentStep;
    private float elapsedSeconds;
    private int nextIndex;
    private int playCount;
    private bool wasDialogRequested;
    private Action? playFinishCallBack;

    /// <summary>Plays the sequence from the first step.</summary>
    /// <returns>Total duration of all timelines in seconds, without repetitions. 0 if there is no director.</returns>
    public float Play(Action? onFinished)
    {
        if (!Exists(m_playable))
        {
            return 0f;
        }

        playFinishCallBack = onFinished;
        nextIndex = 0;
        Enabled = true;
        PlayNext();
        return m_playableGroups.Sum(static step => step.m_playableAsset?.Duration ?? 0f);
    }

    public void RePlayFromPause() => m_playable?.Resume();

    public bool IsPauseState() => m_playable is { State: TimelineState.Paused };

    /// <summary>Stops listening to the director.</summary>
    public void Destroy() => m_playable?.Stopped -= StoppedCallBack;

    public void FrameUpdate()
    {
        if (currentStep is { } step && !wasDialogRequested)
        {
            wasDialogRequested = true;
            if (step.m_dialogId > 0 && elapsedSeconds > step.m_dialogTriggerTime && step.m_dialogPause)
            {
                m_playable?.Pause();
            }
        }

        elapsedSeconds += Clock.Delta;
    }

    protected override void OnStarted()
    {
        Enabled = false;
        m_playable ??= GetComponent<TimelineDirector>();
        m_playable?.Stopped += StoppedCallBack;
        if (PlayOnAwake)
        {
            Play(null);
        }
    }

    protected override void OnDestroyed() => Destroy();

    private void StoppedCallBack(TimelineDirector director)
    {
        if (currentStep is null)
        {
            return;
        }

        if (playCount >= currentStep.m_playCount)
        {
            PlayNext();
        }
        else
        {
            playCount++;
            director.Play();
        }
    }

    private void PlayNext()
    {
        // Cleared first, because stopping the director raises an event that must not count as the end of a step.
        currentStep = null;
        m_playable!.Stop();
        while (nextIndex < m_playableGroups.Length)
        {
            var step = m_playableGroups[nextIndex++];
            if (Exists(step.m_playableAsset))
            {
                (currentStep, wasDialogRequested, playCount, elapsedSeconds) = (step, false, 1, 0f);
                m_playable.Play(step.m_playableAsset);
                return;
            }
        }

        Enabled = false;
        playFinishCallBack?.Invoke();
    }
}
