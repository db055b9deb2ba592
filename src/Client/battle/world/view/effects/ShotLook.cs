using System.Numerics;
using Orv.EventType;

namespace Orv;

/// <summary>What the effects of a shot need to know of it, whether the battle world flies it or a record.</summary>
/// <param name="Shot">Its component.</param>
/// <param name="Mouth">Where it comes from; none while a record hasn't said.</param>
/// <param name="Hits">What a beam touches, from the mouth outwards.</param>
internal readonly record struct ShotLook(
    Entity Shot, ESkillType Skill, BulletData? Data, Vector3? Mouth, List<UnitIntersects> Hits)
{
    public bool IsRecorded => Shot is ReplayBulletComponent;

    /// <summary>How far a beam reaches: one that is aimed at a place ends there.</summary>
    public float Length => (Shot as BulletComponent)?.m_maxDistance ?? Data?.maxDistance ?? 0;

    /// <summary>How a unit looks as a shot; none for a unit that is no shot.</summary>
    public static ShotLook? Of(Unit unit) =>
        unit.EntityType != PB.EntityType.Orv_Bullet ? null
        : unit.GetComponent<BulletComponent>() is { } live
            ? new ShotLook(live, live.SkillType, live.BulletData, unit.Owner?.position, live.laserHitUnitsList)
        : unit.GetComponent<ReplayBulletComponent>() is { } recorded
            ? new ShotLook(
                recorded, recorded.SkillType, recorded.BulletData, recorded.HasMouthPos ? recorded.MouthPos : null,
                recorded.laserHitUnitsList)
        : null;

    /// <summary>How the beam touches its target. A record names nothing but targets.</summary>
    public UnitIntersects? FindHit(Unit target) => Shot is BulletComponent live
        ? live.laserHitUnits.GetValueOrDefault(target.Id)
            ?? live.laserHitUnits.GetValueOrDefault(target.Id + XPlayDefine.BaseShieldId)
        : Hits[0];

    /// <summary>Notes where the beam meets the surface of a unit. Records don't tell shields from their ships.</summary>
    public void NoteHit(long id, bool isShield, Vector3 point)
    {
        if (Shot is BulletComponent live)
        {
            live.CheckLaserHitPos(isShield ? id + XPlayDefine.BaseShieldId : id, point);
        }
        else
        {
            (Shot as ReplayBulletComponent)?.CheckLaserHitPos(id, point);
        }
    }
}
