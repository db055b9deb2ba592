namespace FleetEngine;

/// <summary>Plays the states of one <see cref="Animator"/> layer.</summary>
internal sealed class LayerPlayer(Animator animator, AnimatorLayer layer)
{
    /// <summary>
    /// Offset in seconds by which playback starts before the clip, so that events at time 0 are called.
    /// </summary>
    private const float StartOffset = 1e-5f;

    private readonly Dictionary<AnimatorState, BoundClip> boundClips = [];
    private BoundClip? currentClip;
    private float time;

    /// <summary>True until the first advance of a new state, which has to include events at its start position.</summary>
    private bool isFirstAdvance;

    /// <summary>True once the current clip has reached its end.</summary>
    private bool hasEnded;

    public AnimatorState? State { get; private set; }

    public AnimatorState? FindState(int nameHash) =>
        layer.States.Find(state => Animator.GetNameHash(state.Name) == nameHash);

    public void Play(AnimatorState state, float normalizedTime)
    {
        State = state;
        currentClip = null;
        if (EngineObject.Exists(state.Clip))
        {
            if (!boundClips.TryGetValue(state, out currentClip))
            {
                boundClips.Add(state, currentClip = new BoundClip(state.Clip, animator.Transform));
            }

            time = normalizedTime * state.Clip.Length;
        }

        (isFirstAdvance, hasEnded) = (true, false);
    }

    public void PlayStartState()
    {
        if ((FindState(Animator.GetNameHash(layer.StartState)) ?? layer.States.FirstOrDefault()) is { } start)
        {
            Play(start, 0f);
        }
    }

    public void Clear() => (State, currentClip) = (null, null);

    /// <summary>Advances the clip, applies the frame, then calls the events that were passed.</summary>
    public void Advance(float seconds)
    {
        if (currentClip is not { } playingClip || hasEnded && seconds != 0f)
        {
            return;
        }

        var (length, loops) = (playingClip.Clip.Length, playingClip.Clip.Loops && playingClip.Clip.Length > 0f);
        var previousTime = isFirstAdvance ? time - StartOffset : time;
        var newTime = time + seconds * State!.Speed;
        time = loops ? newTime - MathF.Floor(newTime / length) * length : Math.Clamp(newTime, 0f, length);
        hasEnded = !loops && (newTime >= length || newTime < 0f);
        playingClip.Apply(time);
        if (seconds != 0f)
        {
            isFirstAdvance = false;
            CallEvents(playingClip, previousTime, newTime);
        }
    }

    private void CallEvents(BoundClip playingClip, float fromTime, float untilTime)
    {
        var length = playingClip.Clip.Length;
        var loopCount = playingClip.Clip.Loops && length > 0f ? (int)MathF.Floor(untilTime / length) : 0;
        for (; loopCount > 0; loopCount--)
        {
            AnimationEvent.Call(playingClip.Clip.Events, animator.Owner, fromTime, length);
            (fromTime, untilTime) = (-StartOffset, untilTime - length);

            // Stop if the event has started another state.
            if (currentClip != playingClip || isFirstAdvance)
            {
                return;
            }
        }

        AnimationEvent.Call(playingClip.Clip.Events, animator.Owner, fromTime, untilTime);
    }
}
