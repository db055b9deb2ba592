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

    private PlayableGroup? current;
    private float time;
    private int index;
    private int playCount;
    private bool wasDialogAsked;
    private Action? playFinishCallBack;

    /// <summary>Plays the sequence from the first step.</summary>
    /// <returns>Total duration of all timelines in seconds, without repetitions. 0 if there is no director.</returns>
    public float Play(Action? finish)
    {
        if (!Exists(m_playable))
        {
            return 0f;
        }

        playFinishCallBack = finish;
        index = 0;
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
        if (current is { } step && !wasDialogAsked)
        {
            wasDialogAsked = true;
            if (step.m_dialogId > 0 && time > step.m_dialogTriggerTime && step.m_dialogPause)
            {
                m_playable?.Pause();
            }
        }

        time += Clock.Delta;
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
        if (current is null)
        {
            return;
        }

        if (playCount >= current.m_playCount)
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
        current = null;
        m_playable!.Stop();
        while (index < m_playableGroups.Length)
        {
            var step = m_playableGroups[index++];
            if (Exists(step.m_playableAsset))
            {
                (current, wasDialogAsked, playCount, time) = (step, false, 1, 0f);
                m_playable.Play(step.m_playableAsset);
                return;
            }
        }

        Enabled = false;
        playFinishCallBack?.Invoke();
    }
}
