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

    public static void ResetSkill(this SkillComponent self)
    {
    }
}
