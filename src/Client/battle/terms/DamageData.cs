using System.Numerics;

namespace FleetClient;

/// <summary>A damage number. Whoever needs it later than its event copies it.</summary>
public sealed class DamageData
{
    /// <summary>Who was hit.</summary>
    public int ownerEI { get; set; }

    public int changeValue { get; set; }

    public DamageMsgEffectEnum damageMsgType { get; set; } = DamageMsgEffectEnum.Common;

    /// <summary>From the middle of whoever was hit.</summary>
    public Vector3 hitRelativePos { get; set; }

    /// <summary>The weapon is one that the target's class suffers from.</summary>
    public bool isRestrict { get; set; }
}
