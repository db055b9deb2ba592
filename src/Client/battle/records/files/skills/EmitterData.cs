using System.Numerics;

namespace Orv;

/// <summary>
/// Data file of an emitter, which describes a volley of bullets. Shared by all units that fire it, so don't change it.
/// </summary>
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

    /// <summary>
    /// Emitter that fires where a bullet of this one ends, see <see cref="relayCondi"/>. Below 1 for none.
    /// </summary>
    public int nextEmitterId;

    public ERelayCondi relayCondi;
    public ERelayTarget relayTarget;

    /// <summary>Offset from the owner along the world axes.</summary>
    public Vector3 offset;

    public string? effectName;
    public List<EmitterMouthData> mouths = [];

    /// <summary>Initializes a new emitter with one mouth that fires one bullet.</summary>
    public void Init()
    {
        var mouth = new EmitterMouthData();
        mouth.Init();
        mouths.Add(mouth);
    }
}
