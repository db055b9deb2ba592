using FleetClient;
using PB;

namespace Orv;

// A cast keeps its timeline and the records of its bullets until nothing of it can begin any more and all that it has
// fired has ended.
public static partial class SkillComponentSystem
{
    /// <summary>The judge's record of a bullet; none when there are not so many.</summary>
    public static FightBullet? GetFightBulletByIndex(this SkillComponent self, int skillIndex, int index) =>
        self.SkillBulletDic.TryGetValue(skillIndex, out var bullets) && index >= 0 && index < bullets.Count
            ? bullets[index]
            : null;

    /// <summary>Keeps what the judge says of a cast's bullets, in copies.</summary>
    public static void CacheFightBullets(this SkillComponent self, int skillIndex, List<FightBullet>? fightBullets)
    {
        if (fightBullets is not null)
        {
            self.SkillBulletDic[skillIndex] = ShotRecords.Copy(fightBullets);
        }
    }

    /// <summary>Gives back what a cast has used, once it is over. Asking more often does no harm.</summary>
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

        if (self.SkillBulletDic.Remove(skillIndex, out var shots))
        {
            self.EndShots(shots);
        }
    }

    /// <summary>How many records the attacks before this one take; each attack has its own.</summary>
    internal static int CountBulletsBefore(this SkillComponent self, XPlayAttackEventData attack)
    {
        var count = 0;
        if (self.CutSceneDatas.TryGetValue(attack.skillIndex, out var timeline))
        {
            foreach (var earlier in timeline.Attacks)
            {
                if (earlier == attack)
                {
                    break;
                }

                count += XPlayUtility.CountBullets(earlier);
            }
        }

        return count;
    }

    private static void BeginCast(this SkillComponent self, XPlayCutSceneData? timeline, List<FightBullet>? fightBullets)
    {
        self.SkillIndex++;
        if (timeline is null)
        {
            ForgetShots(fightBullets);
            return;
        }

        self.CutSceneDatas[self.SkillIndex] = timeline;
        self.CacheFightBullets(self.SkillIndex, fightBullets);
    }

    /// <summary>Tells the scene that these will never fly, with all that they could have broken up into.</summary>
    private static void ForgetShots(List<FightBullet>? shots)
    {
        if (shots is not null)
        {
            foreach (var shot in shots)
            {
                SkillEntityManager.Instance.Forget(shot.@base?.entityId ?? 0);
                ForgetShots(shot.child);
            }
        }
    }

    /// <summary>
    /// Tells the scene that these don't fly any more, and gives their records back. Those that may still go on from where
    /// others end stay.
    /// </summary>
    private static void EndShots(this SkillComponent self, List<FightBullet> shots)
    {
        if (self.MayFire(shots))
        {
            return;
        }

        foreach (var shot in shots)
        {
            SkillEntityManager.Instance.Forget(shot.@base?.entityId ?? 0);
            if (shot.child.Count > 0)
            {
                self.EndShots(ShotRecords.TakeChildren(shot));
            }
        }

        ShotRecords.GiveBack(shots);
    }

    /// <summary>Whether a cast has these shots, or its first one will break up into them.</summary>
    private static bool MayFire(this SkillComponent self, List<FightBullet> shots)
    {
        foreach (var cast in self.SkillBulletDic.Values)
        {
            var list = cast;
            while (list != shots && list is [var first, ..])
            {
                list = first.child;
            }

            if (list == shots)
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
            if (emitter.GetComponent<EmitterComponent>() is { HasEnded: false } one && one.SkillIndex == skillIndex)
            {
                return true;
            }
        }

        return false;
    }
}
