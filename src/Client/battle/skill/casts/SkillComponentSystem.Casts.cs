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

    public static void CacheFightBullets(this SkillComponent self, int skillIndex, List<FightBullet>? fightBullets)
    {
        if (fightBullets is not null)
        {
            self.SkillBulletDic[skillIndex] = fightBullets;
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

        self.SkillBulletDic.Remove(skillIndex);
    }

    /// <summary>How many records the attacks before this one take; each attack has its own.</summary>
    internal static int CountBulletsBefore(this SkillComponent self, XPlayAttackEventData attack)
    {
        var count = 0;
        if (self.CutSceneDatas.TryGetValue(attack.skillIndex, out var timeline))
        {
            foreach (var earlier in XPlayUtility.GetAttacks(timeline).TakeWhile(one => one != attack))
            {
                count += XPlayUtility.CountBullets(earlier);
            }
        }

        return count;
    }

    private static void BeginCast(this SkillComponent self, XPlayCutSceneData? timeline, List<FightBullet>? fightBullets)
    {
        self.SkillIndex++;
        if (timeline is not null)
        {
            self.CutSceneDatas[self.SkillIndex] = timeline;
            self.CacheFightBullets(self.SkillIndex, fightBullets);
        }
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
