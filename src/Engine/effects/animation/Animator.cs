namespace FleetEngine;

/// <summary>
/// Plays animation clips on its object and those below, by the names of states, on scaled time. A clip that is over
/// leaves its last picture and writes no more. Switching the whole object off and on begins anew with the start states;
/// switching only the animator off holds the picture.
/// </summary>
[ExecutionOrder(ExecutionOrderAttribute.BeforeAll)]
public sealed class Animator : Component, ILateUpdate
{
    private readonly List<LayerPlayer> players = [];

    [Authored]
    public List<AnimatorLayer> Layers { get; set; } = [];

    /// <summary>1 is as fast as the clips are made; below 0 they run backwards, without events.</summary>
    [Authored]
    public float Speed { get; set; } = 1f;

    public int LayerCount => Layers.Count;

    /// <summary>All clips of all states.</summary>
    public IEnumerable<AnimationClip> Clips =>
        from layer in Layers
        from state in layer.States
        where Exists(state.Clip)
        select state.Clip;

    /// <summary>The number that stands for a state's name, the same in every run.</summary>
    public static int HashOf(string name)
    {
        var hash = 0x811C9DC5u;
        foreach (var letter in name)
        {
            hash = (hash ^ letter) * 0x01000193u;
        }

        return (int)hash;
    }

    public bool HasState(int layer, int nameHash) => layer < LayerCount && PlayerOf(layer).Find(nameHash) is not null;

    /// <summary>The name's hash of the state that a layer is in; 0 for none.</summary>
    public int GetStateHash(int layer) =>
        layer < LayerCount && PlayerOf(layer).State is { } state ? HashOf(state.Name) : 0;

    /// <summary>Seconds of the clip with this name; 0 when there is none.</summary>
    public float GetClipLength(string name) => Clips.FirstOrDefault(clip => clip.Name == name)?.Length ?? 0f;

    /// <summary>Begins a state, also one that is playing. Its first picture shows in the next frame.</summary>
    /// <param name="state">Its name. An unknown one changes nothing.</param>
    /// <param name="layer">-1 for the first layer that has the state.</param>
    /// <param name="normalizedTime">Where in the clip, 0 to 1.</param>
    public void Play(string state, int layer = -1, float normalizedTime = 0f)
    {
        for (var i = 0; i < LayerCount; i++)
        {
            if ((layer < 0 || layer == i) && PlayerOf(i).Find(HashOf(state)) is { } found)
            {
                PlayerOf(i).Play(found, normalizedTime);
                return;
            }
        }

        EngineLog.Warning($"{Transform.Path} has no animation '{state}'.");
    }

    /// <summary>Moves on by so many seconds at once. 0 shows the present picture and calls no events.</summary>
    public void Evaluate(float seconds)
    {
        for (var i = 0; i < LayerCount; i++)
        {
            PlayerOf(i).Advance(seconds * Speed);
        }
    }

    void ILateUpdate.LateUpdate()
    {
        if (Clock.Delta > 0f && Speed != 0f)
        {
            Evaluate(Clock.Delta);
        }
    }

    protected override void OnEnabled()
    {
        for (var i = 0; i < LayerCount; i++)
        {
            if (PlayerOf(i).State is null)
            {
                PlayerOf(i).PlayStart();
            }
        }
    }

    protected override void OnDisabled()
    {
        if (!Owner.ActiveInHierarchy)
        {
            players.ForEach(static player => player.Forget());
        }
    }

    private LayerPlayer PlayerOf(int layer)
    {
        while (players.Count <= layer)
        {
            players.Add(new LayerPlayer(this, Layers[players.Count]));
        }

        return players[layer];
    }
}
