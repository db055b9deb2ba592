using FleetEngine;

namespace Orv;

/// <summary>
/// 3D sounds of a battle. Audio sources are pooled. <see cref="AudioComponentSystem"/> contains the functions.
/// </summary>
public sealed class AudioComponent : Entity, IAwake, ILateUpdate, IDestroy
{
    /// <summary>Number of playing sounds above which optional sounds are skipped.</summary>
    public const int MaxLimitAudioCount = 30;

    /// <summary>Distance from the audio listener above which optional sounds are skipped.</summary>
    public const float MaxCameraDis = 800f;

    /// <summary>Idle audio sources.</summary>
    public Queue<AudioSource> AudioPlayers { get; } = [];

    public List<AudioSource> ActiveAudioSources { get; } = [];

    /// <summary>Names of the sounds requested in this frame.</summary>
    public HashSet<string> CurFrameAudios { get; } = [];

    public Transform? AudioRoot { get; set; }

    public MixerGroup? AudioMixerGroup { get; set; }

    /// <summary>Template for new audio sources.</summary>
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
