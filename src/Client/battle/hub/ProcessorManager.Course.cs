using System.Numerics;
using PB;

namespace FleetClient;

// The course of the battle, which its kind decides, and what answers have in common.
public sealed partial class ProcessorManager
{
    public void LoadComplete()
    {
    }

    public void OpeningEnd()
    {
    }

    public void PreparedEnd()
    {
    }

    public void ReadiedEnd()
    {
    }

    public void HandleBMEndingSS()
    {
    }

    public void HandleBMEndSS()
    {
    }

    public void Reset()
    {
    }

    public void StartLOG(int currentFrame)
    {
    }

    public void UpdateLOG(LogFrame logFrame)
    {
    }

    public void UpdateHitTargetData(HitTargetData hitTargetData)
    {
    }

    /// <summary>Shows a damage number, unless there was no damage.</summary>
    public void TriggerAddDamage(
        int ownerEI, int changeValue, DamageMsgEffectEnum damageMsgType, Vector3 hitRelativePos, bool isRestrict)
    {
        if (changeValue > 0)
        {
            var data = DamageDataPool.Instance.Get(ownerEI, changeValue, damageMsgType, hitRelativePos, isRestrict);
            BattleEvents.Damage.Raise(data);
            DamageDataPool.Instance.Release(data);
        }
    }

    /// <summary>Tells the player who has lost a ship to whom.</summary>
    public void HandleSPDead(Spaceship targetSP, int attackerEI)
    {
    }

    public void SyncFightTime(FightTime? fightTime)
    {
    }

    /// <summary>Has a device fire what the judge has let it fire.</summary>
    public void HandleOTCastSkill(OperateResult operateResult)
    {
    }
}
