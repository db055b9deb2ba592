using PB;

namespace Orv;

/// <summary>
/// Copies of the judge's bullet data for a cast. Needed because judges reuse their replies, while a cast may last long.
/// </summary>
internal static class BulletDataCopier
{
    /// <summary>Copies ids, sides and attributes of the bullets, including their follow-up bullets.</summary>
    public static List<FightBullet> Copy(List<FightBullet> bullets)
    {
        var copies = MonoPool.Instance.Fetch<List<FightBullet>>();
        foreach (var bullet in bullets)
        {
            copies.Add(Copy(bullet));
        }

        return copies;
    }

    /// <summary>Removes and returns the follow-up bullets of a copy. They must be returned to the pool separately.</summary>
    public static List<FightBullet> TakeFollowUpBullets(FightBullet copy)
    {
        var followUpBullets = copy.child;
        copy.child = MonoPool.Instance.Fetch<List<FightBullet>>();
        return followUpBullets;
    }

    /// <summary>Returns copies without follow-up bullets to the pool.</summary>
    public static void Release(List<FightBullet> copies)
    {
        foreach (var copy in copies)
        {
            copy.@base!.attrs.ForEach(static attribute => MonoPool.Instance.Recycle(attribute));
            copy.@base.attrs.Clear();
            MonoPool.Instance.Recycle(copy);
        }

        copies.Clear();
        MonoPool.Instance.Recycle(copies);
    }

    private static FightBullet Copy(FightBullet bullet)
    {
        var copy = MonoPool.Instance.Fetch<FightBullet>();
        var fightObject = copy.@base ??= new FightObject();
        (fightObject.entityId, fightObject.campId) = (bullet.@base?.entityId ?? 0, bullet.@base?.campId ?? 0);
        foreach (var attribute in bullet.@base?.attrs ?? [])
        {
            var attributeCopy = MonoPool.Instance.Fetch<PB.Attribute>();
            (attributeCopy.id, attributeCopy.value) = (attribute.id, attribute.value);
            fightObject.attrs.Add(attributeCopy);
        }

        foreach (var child in bullet.child)
        {
            copy.child.Add(Copy(child));
        }

        return copy;
    }
}
