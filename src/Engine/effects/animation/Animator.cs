namespace FleetEngine;

/// <summary>
/// Plays animation clips on its object and children, chosen by state name, in scaled time. After the end of a clip, its
/// last frame remains and properties are no longer written. If the object is deactivated, it restarts in the start
/// states. Disabling only the animator freezes the animation.
/// </summary>
[ExecutionOrder(ExecutionOrderAttribute.BeforeAll)]
public sealed class Animator : Component, ILateUpdate
{
    private readonly List<LayerPlayer> players = [];

    [Authored]
    public List<AnimatorLayer> Layers { get; set; } = [];

    /// <summary>Playback speed: 1 is normal. Negative values play backwards, without events.</summary>
    [Authored]
    public float Speed { get; set; } = 1f;

    public int LayerCount => Layers.Count;

    /// <summary>Clips of all states in all layers.</summary>
    public IEnumerable<AnimationClip> Clips =>
        from layer in Layers
        from state in layer.States
        where Exists(state.Clip)
        select state.Clip;

    /// <summary>Hash of a state name. The same in every run of the program.</summary>
    public static int GetNameHash(string name)
    {
        var hash = 0x811C9DC5u;
        foreach (var character in name)
        {
            hash = (hash ^ character) * 0x01000193u;
        }

        return (int)hash;
    }

    public bool HasState(int layer, int nameHash) => layer < LayerCount && GetLayerPlayer(layer).FindState(nameHash) is not null;

    /// <summary>Name hash of the current state of a layer. 0 if it has none.</summary>
    public int GetStateHash(int layer) =>
        layer < LayerCount && GetLayerPlayer(layer).State is { } state ? GetNameHash(state.Name) : 0;

    /// <summary>Duration in seconds of the clip with this name. 0 if there is none.</summary>
    public float GetClipLength(string name) => Clips.FirstOrDefault(clip => clip.Name == name)?.Length ?? 0f;

    /// <summary>Starts or restarts a state. Its first frame is shown in the next late update.</summary>
    /// <param name="state">Name of the state. If unknown, logs a warning and changes nothing.</param>
    /// <param name="layer">Index of the layer, or -1 for the first one that has the state.</param>
    /// <param name="normalizedTime">Start position in the clip, from 0 to 1.</param>
    public void Play(string state, int layer = -1, float normalizedTime = 0f)
    {
        for (var i = 0; i < LayerCount; i++)
        {
            if ((layer < 0 || layer == i) && GetLayerPlayer(i).FindState(GetNameHash(state)) is { } found)
            {
                GetLayerPlayer(i).Play(found, normalizedTime);
                return;
            }
        }

        EngineLog.Warning($"{Transform.Path} has no animation '{state}'.");
    }

    /// <summary>
    /// Advances the animation by a number of seconds. 0 applies the current frame without calling events.
    /// </summary>
    public void Evaluate(float seconds)
    {
        for (var i = 0; i < LayerCount; i++)
        {
            GetLayerPlayer(i).Advance(seconds * Speed);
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
            if (GetLayerPlayer(i).State is null)
            {
                GetLayerPlayer(i).PlayStartState();
            }
        }
    }

    protected override void OnDisabled()
    {
        if (!Owner.ActiveInHierarchy)
        {
            players.ForEach(static player => player.Clear());
        }
    }

    private LayerPlayer GetLayerPlayer(int layer)
    {
        while (players.Count <= layer)
        {
            players.Add(new LayerPlayer(this, Layers[players.Count]));
        }

        return players[layer];
    }
}
