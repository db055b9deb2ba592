using Orv.EventType;

namespace Orv;

// Hits and contacts.
public sealed partial class BulletComponent
{
    /// <summary>Hits by the ids of the units.</summary>
    public Dictionary<long, BulletHitRecord> HitRecords { get; } = [];

    /// <summary>True if the bullet passes through shields and continues after hits. Decided once when it is fired.</summary>
    public bool IsPenetratedShield { get; set; }

    /// <summary>Units in contact with a beam. A shield has its own entry, separate from its ship.</summary>
    public Dictionary<long, UnitIntersects> laserHitUnits => BeamContacts.ById;

    /// <summary>Units in contact with a beam, sorted by distance from the mouth.</summary>
    public List<UnitIntersects> laserHitUnitsList => BeamContacts.FromMouth;

    internal BeamContacts BeamContacts { get; set; } = BeamContacts.None;

    /// <summary>Radius of a force field, or radius in which a bullet looks for its next target.</summary>
    public int HaloRange { get; set; }

    /// <summary>Milliseconds since the last damage of a force field.</summary>
    public int HaloRunningTime { get; set; }

    /// <summary>True while a beam fades out.</summary>
    public bool IsFadingOut { get; set; }

    internal void AwakeContacts() =>
        (IsPenetratedShield, HaloRange, HaloRunningTime, IsFadingOut) = (false, 0, 0, false);
}
