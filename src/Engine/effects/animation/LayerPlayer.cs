namespace FleetEngine;

/// <summary>Plays the states of one layer of an <see cref="Animator"/>.</summary>
internal sealed class LayerPlayer(Animator animator, AnimatorLayer layer)
{
    /// <summary>Lies before a clip's beginning, so that events there are passed too.</summary>
    private const float Moment = 1e-5f;

    private readonly Dictionary<AnimatorState, BoundClip> bound = [];
    private BoundClip? clip;
    private float time;

    /// <summary>Just begun: events at the very beginning are still to be called.</summary>
    private bool isFresh;

    /// <summary>The clip is over and its last picture stands.</summary>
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

    /// <summary>Moves on, shows the picture, then calls the events that were passed.</summary>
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

            // The event may have played another state.
            if (clip != playing || isFresh)
            {
                return;
            }
        }

        AnimationEvent.Call(playing.Clip.Events, animator.Owner, after, until);
    }
}
