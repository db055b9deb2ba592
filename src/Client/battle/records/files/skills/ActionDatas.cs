using System.ComponentModel.DataAnnotations;

namespace Orv;

public sealed class XPlayLogActionData : XPlayActionData
{
    public string? LogInfo;
}

public sealed class XPlayEventData : XPlayActionData
{
    public string? EventInfo;
    public uint eventId;
}

public sealed class XPlayAttackEventData : XPlayActionData
{
    public string? attackInfo;

    /// <summary>Id of the emitter that the attack fires; 0 for none.</summary>
    public uint emitterId;
}

public sealed class XPlayPlayAnimationData : XPlayActionData
{
    public string? animName;

    [Range(1, 100)]
    public uint speed = 10;

    /// <summary>Start and end in the animation, as fractions of its length.</summary>
    [Range(0.0, 1.0)]
    public float normalizedTime;

    [Range(0.0, 1.0)]
    public float normalizedEndTime = 1;
}

public sealed class XPlayTeleportData : XPlayActionData
{
    public int distance;
    public string? startEffect;
    public int startEffectScale = 10000;
    public string? endEffect;
    public int endEffectScale = 10000;
}

public sealed class XPlayPlayEffectData : XPlayActionData
{
    public string? effectName;

    /// <summary>Scale in 1/10000. Files always set it, as an effect with the default value would be invisible.</summary>
    public int scale = 10;

    /// <summary>Duration in seconds, for effects that have no length of their own.</summary>
    public int life = 5000;
}

public sealed class XPlaySummonData : XPlayActionData
{
    public ESummonUnitType summonUnitType;
    public int count = 1;
    public string? effect;
    public int effectScale = 10000;
}

public sealed class XPlayPlayAudioData : XPlayActionData
{
    public string? audioClip;
    public bool isLoop;
    public int disappearTime = 2000;
}
