using FleetClient;
using PB;

namespace Orv;

// Data of casts. A cast keeps its timeline and bullet data until no further action can start and all its emitters have
// ended.
public static partial class SkillComponentSystem
{
    /// <summary>Bullet data from the judge. Null if the index is out of range.</summary>
    public static FightBullet? GetFightBulletByIndex(this SkillComponent self, int skillIndex, int index) =>
        self.SkillBulletDic.TryGetValue(skillIndex, out var bullets) && index >= 0 && index < bullets.Count
            ? bullets[index]
            : null;

    /// <summary>Stores a copy of the judge's bullet data for a cast.</summary>
    public static void CacheFightBullets(this SkillComponent self, int skillIndex, List<FightBullet>? fightBullets)
    {
        if (fightBullets is not null)
        {
            self.SkillBulletDic[skillIndex] = BulletDataCopier.Copy(fightBullets);
        }
    }

    /// <summary>Releases the data of a cast if it is over. Can be called repeatedly.</summary>
    public static void RecycleSkillData(this SkillComponent self, int skillIndex)
    {
        if (self.Director?.IsWaiting(skillIndex) == true || self.HasEmitterOf(skillIndex))
        {
            return;
        }

        if (self.CutSceneDatas.Remove(skillIndex, out var timeline))
        {
            XPlayUtility.RecycleSkillData(timeline);
        }

        if (self.SkillBulletDic.Remove(skillIndex, out var bullets))
        {
            self.EndBullets(bullets);
        }
    }

    /// <summary>
    /// Index of the attack's first bullet in the data of its cast: the number of bullets of all earlier attacks.
    /// </summary>
    internal static int CountBulletsBefore(this SkillComponent self, XPlayAttackEventData attack)
    {
        var count = 0;
        if (self.CutSceneDatas.TryGetValue(attack.skillIndex, out var timeline))
        {
            foreach (var earlierAttack in timeline.Attacks)
            {
                if (earlierAttack == attack)
                {
                    break;
                }

                count += XPlayUtility.CountBullets(earlierAttack);
            }
        }

        return count;
    }

    private static void BeginCast(this SkillComponent self, XPlayCutSceneData? timeline, List<FightBullet>? fightBullets)
    {
        self.SkillIndex++;
        if (timeline is null)
        {
            CancelBullets(fightBullets);
            return;
        }

        self.CutSceneDatas[self.SkillIndex] = timeline;
        self.CacheFightBullets(self.SkillIndex, fightBullets);
    }

    /// <summary>Tells the scene that these bullets and their follow-up bullets will never be fired.</summary>
    private static void CancelBullets(List<FightBullet>? bullets)
    {
        if (bullets is not null)
        {
            foreach (var bullet in bullets)
            {
                SkillEntityManager.Instance.RemoveIfExists(bullet.@base?.entityId ?? 0);
                CancelBullets(bullet.child);
            }
        }
    }

    /// <summary>
    /// Tells the scene that these bullets have ended, and releases their data. Keeps follow-up bullets that may still be
    /// fired.
    /// </summary>
    private static void EndBullets(this SkillComponent self, List<FightBullet> bullets)
    {
        if (self.MayStillFire(bullets))
        {
            return;
        }

        foreach (var bullet in bullets)
        {
            SkillEntityManager.Instance.RemoveIfExists(bullet.@base?.entityId ?? 0);
            if (bullet.child.Count > 0)
            {
                self.EndBullets(BulletDataCopier.TakeFollowUpBullets(bullet));
            }
        }

        BulletDataCopier.Release(bullets);
    }

    /// <summary>True if a cast may still fire these bullets, directly or as follow-up bullets.</summary>
    private static bool MayStillFire(this SkillComponent self, List<FightBullet> bullets)
    {
        foreach (var castBullets in self.SkillBulletDic.Values)
        {
            var currentBullets = castBullets;
            while (currentBullets != bullets && currentBullets is [var first, ..])
            {
                currentBullets = first.child;
            }

            if (currentBullets == bullets)
            {
                return true;
            }
        }

        return false;
    }

    private static bool HasEmitterOf(this SkillComponent self, int skillIndex)
    {
        foreach (var emitter in self.emitters.Values)
        {
            if (emitter.GetComponent<EmitterComponent>() is { HasEnded: false } active && active.SkillIndex == skillIndex)
            {
                return true;
            }
        }

        return false;
    }
}
