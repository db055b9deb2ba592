using FleetEngine;

namespace Orv;

/// <summary>
/// The sounds of a battle at their places in the scene. Sources are used again. <see cref="AudioComponentSystem"/> acts
/// on it.
/// </summary>
public sealed class AudioComponent : Entity, IAwake, ILateUpdate, IDestroy
{
    /// <summary>The most sounds that play when one is asked for that can be left out.</summary>
    public const int MaxLimitAudioCount = 30;

    /// <summary>How far from the camera such a sound is left out.</summary>
    public const float MaxCameraDis = 800f;

    /// <summary>Idle sources.</summary>
    public Queue<AudioSource> AudioPlayers { get; } = [];

    /// <summary>Those that were started and not yet given back.</summary>
    public List<AudioSource> ActiveAudioSources { get; } = [];

    /// <summary>The sounds that were asked for in this frame.</summary>
    public HashSet<string> CurFrameAudios { get; } = [];

    public Transform? AudioRoot { get; set; }

    public MixerGroup? AudioMixerGroup { get; set; }

    /// <summary>Where the battle is seen from; while there is none, no sound is too far away.</summary>
    public Transform? Camera { get; set; }

    /// <summary>What new sources are made from.</summary>
    public SceneObject? soundPrefab { get; set; }
}

public sealed class AudioComponentAwakeSystem : AwakeSystem<AudioComponent>
{
    protected override void Awake(AudioComponent self) => AudioComponentSystem.Awake(self);
}

public sealed class AudioComponentLateUpdateSystem : LateUpdateSystem<AudioComponent>
{
    protected override void LateUpdate(AudioComponent self) => AudioComponentSystem.LateUpdate(self);
}

public sealed class AudioComponentDestroySystem : DestroySystem<AudioComponent>
{
    protected override void Destroy(AudioComponent self) => AudioComponentSystem.Destroy(self);
}
