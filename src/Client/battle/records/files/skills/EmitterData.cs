using System.Numerics;

namespace Orv;

/// <summary>The file of an emitter: how a volley is laid out. All who fire it share one record.</summary>
public sealed class EmitterData
{
    public int id;
    public string? name;
    public ESkillType skillType = ESkillType.Bullet;
    public EEmitterFollowType followType;
    public bool followRotation;
    public EEmitterType emitterType;
    public EEmitterBornMouthType bornMouthType;
    public EMouthOffsetType mouthOffsetType;
    public int mouthEmitInterval;

    /// <summary>Fired where a bullet of this one ends, see <see cref="relayCondi"/>; none below 1.</summary>
    public int nextEmitterId;

    public ERelayCondi relayCondi;
    public ERelayTarget relayTarget;

    /// <summary>From the owner, along the world's axes.</summary>
    public Vector3 offset;

    public string? effectName;
    public List<EmitterMouthData> mouths = [];

    /// <summary>Gives a new emitter a mouth that fires one bullet.</summary>
    public void Init()
    {
        var mouth = new EmitterMouthData();
        mouth.Init();
        mouths.Add(mouth);
    }
}
