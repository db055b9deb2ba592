using System.Numerics;

namespace FleetClient;

/// <summary>Data of a damage event. Reused: copy what you need after the event.</summary>
public sealed class DamageData
{
    /// <summary>Entity id of the unit that was hit.</summary>
    public int ownerEI { get; set; }

    public int changeValue { get; set; }

    public DamageMsgEffectEnum damageMsgType { get; set; } = DamageMsgEffectEnum.Common;

    /// <summary>Position of the hit relative to the unit's centre.</summary>
    public Vector3 hitRelativePos { get; set; }

    /// <summary>True if the weapon is strong against the target's ship class.</summary>
    public bool isRestrict { get; set; }
}
