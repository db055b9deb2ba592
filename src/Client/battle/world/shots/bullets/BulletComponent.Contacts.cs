using Orv.EventType;

namespace Orv;

// What it has hit and touches.
public sealed partial class BulletComponent
{
    /// <summary>By the numbers of the units that it has hit.</summary>
    public Dictionary<long, BulletHitRecord> HitRecords { get; } = [];

    /// <summary>Drawn once: it passes shields and flies on after hits.</summary>
    public bool IsPenetratedShield { get; set; }

    /// <summary>What a beam has touched; shields apart from their ships.</summary>
    public Dictionary<long, UnitIntersects> laserHitUnits => BeamContacts.ById;

    /// <summary>The same, from the mouth outwards.</summary>
    public List<UnitIntersects> laserHitUnitsList => BeamContacts.FromMouth;

    internal BeamContacts BeamContacts { get; set; } = BeamContacts.None;

    /// <summary>How wide a force field works, or a bullet looks for another target.</summary>
    public int HaloRange { get; set; }

    /// <summary>Since a force field's last pulse.</summary>
    public int HaloRunningTime { get; set; }

    /// <summary>Whether a beam is on its way out.</summary>
    public bool IsFadingOut { get; set; }

    internal void AwakeContacts() =>
        (IsPenetratedShield, HaloRange, HaloRunningTime, IsFadingOut) = (false, 0, 0, false);
}
