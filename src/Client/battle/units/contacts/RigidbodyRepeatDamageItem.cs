using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>
/// Contact between a ship and a collider of another one. While it lasts, it reports damage once per second of battle time,
/// slows the other ship down and shows sparks.
/// </summary>
public sealed class RigidbodyRepeatDamageItem
{
    private const float DamageInterval = 1f;
    private const float SparkScale = 0.25f;

    /// <summary>Duration of sparks after a contact, in seconds.</summary>
    private const float EffectDuration = 0.5f;

    private readonly Spaceship ownerSP;
    private readonly Spaceship? targetSP;
    private readonly CollisionMC attackerCollisionMC;
    private readonly CollisionMC targetCollisionMC;
    private readonly BattleTimerWraper damageTW;
    private readonly BattleTimerWraper effectTW;

    /// <summary>True for ships on the player's side. Others show no sparks.</summary>
    private readonly bool throwsSparks;

    /// <summary>Effect that shows the sparks. Null while there are none.</summary>
    private ParticleEffectComp? sparkPEC;
    private Vector3 hitPos;

    public RigidbodyRepeatDamageItem(Spaceship ownerSP, CollisionMC own, CollisionMC other, Vector3 pos)
    {
        (this.ownerSP, attackerCollisionMC, targetCollisionMC, hitPos) = (ownerSP, own, other, pos);
        targetSP = EntityManager.Instance.Get(other.m_parentEI) as Spaceship;
        damageTW = BattleTimerWraperPool.Instance.Get(_ => Report());
        effectTW = BattleTimerWraperPool.Instance.Get(null);
        damageTW.StartForeverTimer(false, "", DamageInterval);
        throwsSparks = ownerSP.m_campId == BattleRDataManager.Instance.m_ownSideCampId;
        Spark();
        Report();
    }

    /// <summary>True while the two colliders touch.</summary>
    public bool IsEnable
    {
        get;
        set
        {
            if (value && !field)
            {
                Spark();
            }

            field = value;
        }
    } = true;

    public void SetCollisionPos(Vector3 pos)
    {
        hitPos = pos;
        if (throwsSparks)
        {
            effectTW.Stop();
            effectTW.Start(false, "", EffectDuration);
            sparkPEC?.Position = pos;
        }
    }

    public void Update()
    {
        var isTargetFighting = targetSP is { IsDestroy: false } && targetSP.IsInNormalState();
        if (IsGone(attackerCollisionMC, ownerSP, ownerSP.IsInNormalState())
            || IsGone(targetCollisionMC, targetSP, isTargetFighting))
        {
            IsEnable = false;
        }

        if (sparkPEC is not null && !IsEnable && (effectTW.Finish || !isTargetFighting))
        {
            effectTW.Stop();
            EndSparks();
        }
    }

    public void Destroy()
    {
        IsEnable = false;
        BattleTimerWraperPool.Instance.Release(damageTW);
        BattleTimerWraperPool.Instance.Release(effectTW);
        EndSparks();
    }

    private static bool IsGone(CollisionMC collider, Spaceship? ship, bool isFighting) =>
        !isFighting || (collider.m_collisionType == CollisionTypeEnum.Shield && ship?.IsOpenningShield() != true);

    private void Report()
    {
        if (!IsEnable)
        {
            return;
        }

        var (own, other) = (attackerCollisionMC, targetCollisionMC);
        ProcessorManager.Instance.C2SFightShipCollide(
            own.m_parentEI, (CollisionType)own.m_collisionType, (ShipPart)own.m_spaceshipPartType, other.m_parentEI,
            (CollisionType)other.m_collisionType, (ShipPart)other.m_spaceshipPartType, hitPos);
        targetSP?.CollisionDeceleration(ownerSP.EntityType, other.m_collisionType, other.m_spaceshipPartType);
    }

    private void Spark()
    {
        if (!throwsSparks || !effectTW.Finish)
        {
            return;
        }

        effectTW.Start(false, "", EffectDuration);
        if (sparkPEC is null)
        {
            sparkPEC = ParticleEffectPool.Instance.Get(
                ownerSP.RootTran, ResDefine.RN_Hit_0009_Pre, ResPathTypeEnum.BattleMisc, SparkScale, isOverHide: false);
            sparkPEC.Play();
        }

        sparkPEC.Position = hitPos;
    }

    private void EndSparks()
    {
        if (sparkPEC is not null)
        {
            ParticleEffectPool.Instance.Release(sparkPEC);
            sparkPEC = null;
        }
    }
}
