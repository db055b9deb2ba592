namespace FleetEngine;

/// <summary>Plays the states of one <see cref="Animator"/> layer.</summary>
internal sealed class LayerPlayer(Animator animator, AnimatorLayer layer)
{
    /// <summary>
    /// Offset in seconds by which playback starts before the clip, so that events at time 0 are called.
    /// </summary>
    private const float Moment = 1e-5f;

    private readonly Dictionary<AnimatorState, BoundClip> bound = [];
    private BoundClip? clip;
    private float time;

    /// <summary>True until the first advance of a new state, which has to include events at its start position.</summary>
    private bool isFresh;

    /// <summary>True once the current clip has reached its end.</summary>
    private bool isOver;

    public AnimatorState? State { get; private set; }

    public AnimatorState? Find(int nameHash) =>
        layer.States.Find(state => Animator.HashOf(state.Name) == nameHash);

    public void Play(AnimatorState state, float normalizedTime)
    {
        State = state;
        clip = null;
        if (EngineObject.Exists(state.Clip))
        {
            if (!bound.TryGetValue(state, out clip))
            {
                bound.Add(state, clip = new BoundClip(state.Clip, animator.Transform));
            }

            time = normalizedTime * state.Clip.Length;
        }

        (isFresh, isOver) = (true, false);
    }

    public void PlayStart()
    {
        if ((Find(Animator.HashOf(layer.StartState)) ?? layer.States.FirstOrDefault()) is { } start)
        {
            Play(start, 0f);
        }
    }

    public void Forget() => (State, clip) = (null, null);

    /// <summary>Advances the clip, applies the frame, then calls the events that were passed.</summary>
    public void Advance(float seconds)
    {
        if (clip is not { } playing || isOver && seconds != 0f)
        {
            return;
        }

        var (length, loops) = (playing.Clip.Length, playing.Clip.Loops && playing.Clip.Length > 0f);
        var before = isFresh ? time - Moment : time;
        var reached = time + seconds * State!.Speed;
        time = loops ? reached - MathF.Floor(reached / length) * length : Math.Clamp(reached, 0f, length);
        isOver = !loops && (reached >= length || reached < 0f);
        playing.Apply(time);
        if (seconds != 0f)
        {
            isFresh = false;
            CallEvents(playing, before, reached);
        }
    }

    private void CallEvents(BoundClip playing, float after, float until)
    {
        var length = playing.Clip.Length;
        var rounds = playing.Clip.Loops && length > 0f ? (int)MathF.Floor(until / length) : 0;
        for (; rounds > 0; rounds--)
        {
            AnimationEvent.Call(playing.Clip.Events, animator.Owner, after, length);
            (after, until) = (-Moment, until - length);

            // Stop if the event has started another state.
            if (clip != playing || isFresh)
            {
                return;
            }
        }

        AnimationEvent.Call(playing.Clip.Events, animator.Owner, after, until);
    }
}
