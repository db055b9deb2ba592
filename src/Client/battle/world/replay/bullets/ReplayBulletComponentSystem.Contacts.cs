/*
 * Keeps a beam's contacts in two collections: a dictionary to find them by unit id and a list
 * sorted by distance. Both have to hold the same contacts, so they are filled and cleared
 * together. A recorded laser message clears them and adds its targets again; CheckLaserHitPos can
 * then add the surface point to a contact.
 */
using System.Numerics;
using Orv.EventType;

namespace Orv;

public static partial class ReplayBulletComponentSystem
{
    private static readonly Comparison<UnitIntersects> compareDistance =
        static (first, second) => first.Distance().CompareTo(second.Distance());

    public static void AddHitTargets(this ReplayBulletComponent self, List<int> ids)
    {
        foreach (var id in ids)
        {
            if (ReplayUnits.FindUnit(id) is { } unit)
            {
                self.AddHitTarget(unit);
            }
        }
    }

    public static void AddHitTarget(this ReplayBulletComponent self, Unit unit)
    {
        // Otherwise a repeated id would add a second contact to the list but replace the one in
        // the dictionary.
        if (self.laserHitUnits.ContainsKey(unit.Id))
        {
            return;
        }

        var contact = MonoPool.Instance.Fetch<UnitIntersects>();
        (contact.bullet, contact.hurt) = (self.Bullet, unit);
        // Without projectile data the unit counts as impenetrable.
        contact.canBePenetrated = self.BulletData is { } data && BulletHelper.IsPenetrate(unit, data);
        self.laserHitUnits[unit.Id] = contact;
        self.laserHitUnitsList.Add(contact);
        // Later changes of distance don't reorder the list until another contact is added.
        self.laserHitUnitsList.Sort(compareDistance);
    }

    public static void ClearHitTarget(this ReplayBulletComponent self)
    {
        foreach (var contact in self.laserHitUnitsList)
        {
            contact.Reset();
        }

        self.laserHitUnits.Clear();
        self.laserHitUnitsList.Clear();
    }

    /// <summary>Stores the position where the beam hits a unit's surface.</summary>
    /// <returns>False if the beam isn't in contact with the unit.</returns>
    public static bool CheckLaserHitPos(this ReplayBulletComponent self, long id, Vector3 point)
    {
        if (!self.laserHitUnits.TryGetValue(id, out var contact))
        {
            return false;
        }

        contact.hitPoint = point;
        return true;
    }
}
