using PB;

namespace Orv;

/// <summary>
/// Copies of the judge's bullet data for a cast. Needed because judges reuse their replies, while a cast may last long.
/// </summary>
internal static class ShotRecords
{
    /// <summary>Copies ids, sides and attributes of the bullets, including their follow-up bullets.</summary>
    public static List<FightBullet> Copy(List<FightBullet> shots)
    {
        var copies = MonoPool.Instance.Fetch<List<FightBullet>>();
        foreach (var shot in shots)
        {
            copies.Add(Copy(shot));
        }

        return copies;
    }

    /// <summary>Removes and returns the follow-up bullets of a copy. They must be returned to the pool separately.</summary>
    public static List<FightBullet> TakeChildren(FightBullet copy)
    {
        var children = copy.child;
        copy.child = MonoPool.Instance.Fetch<List<FightBullet>>();
        return children;
    }

    /// <summary>Returns copies without follow-up bullets to the pool.</summary>
    public static void GiveBack(List<FightBullet> copies)
    {
        foreach (var copy in copies)
        {
            copy.@base!.attrs.ForEach(static number => MonoPool.Instance.Recycle(number));
            copy.@base.attrs.Clear();
            MonoPool.Instance.Recycle(copy);
        }

        copies.Clear();
        MonoPool.Instance.Recycle(copies);
    }

    private static FightBullet Copy(FightBullet shot)
    {
        var copy = MonoPool.Instance.Fetch<FightBullet>();
        var thing = copy.@base ??= new FightObject();
        (thing.entityId, thing.campId) = (shot.@base?.entityId ?? 0, shot.@base?.campId ?? 0);
        foreach (var one in shot.@base?.attrs ?? [])
        {
            var number = MonoPool.Instance.Fetch<PB.Attribute>();
            (number.id, number.value) = (one.id, one.value);
            thing.attrs.Add(number);
        }

        foreach (var child in shot.child)
        {
            copy.child.Add(Copy(child));
        }

        return copy;
    }
}
