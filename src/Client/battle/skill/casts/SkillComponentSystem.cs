using System.Numerics;
using PB;

namespace Orv;

public static class SkillComponentSystem
{
    public static void UseSkill(
        this SkillComponent self, int deviceId, int skillId, bool isPlay, bool isForceLoad, Vector3 targetPos,
        List<FightBullet>? fightBullets, int muzzleIndex, int targetUnitId, List<FightSatellite>? satellites,
        List<FightDrone>? fightDrones)
    {
    }

    public static void ClearAllEmitters(this SkillComponent self, bool exceptTactical)
    {
    }

    public static void DoEmitterInterrupt(this SkillComponent self)
    {
    }

    /// <summary>One of the bullets that the judge has made for a cast; none when there are fewer.</summary>
    public static FightBullet? GetFightBulletByIndex(this SkillComponent self, int skillIndex, int index) => null;

    public static void ResetSkill(this SkillComponent self)
    {
    }
}
