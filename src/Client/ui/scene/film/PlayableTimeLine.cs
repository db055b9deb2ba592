using FleetEngine;

namespace FleetClient;

/// <summary>Plays timelines one after another on a single director, each so many times. A missing one is left out.</summary>
public sealed class PlayableTimeLine : Component, IFrameUpdate
{
    /// <summary>One step of the sequence.</summary>
    public sealed class PlayableGroup
    {
        public TimelineAsset? m_playableAsset { get; set; }

        public int m_playCount { get; set; } = 1;

        /// <summary>A dialogue stops the step until it is over; 0 for none.</summary>
        public int m_dialogId { get; set; }

        /// <summary>Seconds that must have passed for the dialogue when the step begins.</summary>
        public float m_dialogTriggerTime { get; set; }

        public bool m_dialogPause { get; set; }
    }

    /// <summary>Plays by itself, and tells nobody.</summary>
    [Authored]
    public bool PlayOnAwake;

    /// <summary>None takes the one beside it.</summary>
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

    /// <summary>Begins with the first step.</summary>
    /// <returns>The seconds of all timelines, each counted once; 0 without a director.</returns>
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

    /// <summary>No longer hears of the director's stops.</summary>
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
        // What stops now is no step's end.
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
