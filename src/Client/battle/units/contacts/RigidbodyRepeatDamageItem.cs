/*
 * Follows one pair of touching colliders with two pooled timers. The constructor reports the
 * collision at once and starts a repeating timer for further reports, which IsEnable lets through
 * or holds back. Update notices when a ship or shield drops out and removes the sparks after the
 * contact. Destroy must be called at the end to return the timers and the effect to their pools.
 */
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
    /// <summary>
    /// Null if the other collider's parent isn't a ship. The first Update then disables the
    /// contact.
    /// </summary>
    private readonly Spaceship? targetSP;
    private readonly CollisionMC attackerCollisionMC;
    private readonly CollisionMC targetCollisionMC;
    private readonly BattleTimerWraper damageTimer;
    private readonly BattleTimerWraper sparkTimer;

    /// <summary>True for ships on the player's side. Others show no sparks.</summary>
    private readonly bool showsSparks;

    /// <summary>Effect that shows the sparks. Null while there are none.</summary>
    private ParticleEffectComp? sparkEffect;
    private Vector3 hitPos;

    public RigidbodyRepeatDamageItem(Spaceship ownerSP, CollisionMC own, CollisionMC other, Vector3 pos)
    {
        (this.ownerSP, attackerCollisionMC, targetCollisionMC, hitPos) = (ownerSP, own, other, pos);
        targetSP = EntityManager.Instance.Get(other.m_parentEI) as Spaceship;
        damageTimer = BattleTimerWraperPool.Instance.Get(_ => ReportCollision());
        sparkTimer = BattleTimerWraperPool.Instance.Get(null);
        // Keeps running while the contact is disabled, so touching again doesn't trigger an extra
        // report. Ships that part 0.3 s after a tick and touch again at 0.6 s cause the next
        // report at 1 s.
        damageTimer.StartForeverTimer(false, "", DamageInterval);
        showsSparks = ownerSP.m_campId == BattleRDataManager.Instance.m_ownSideCampId;
        ShowSparks();
        ReportCollision();
    }

    /// <summary>True while the two colliders touch.</summary>
    public bool IsEnable
    {
        get;
        set
        {
            // The backing field still holds the old value here, so sparks start only on a change
            // from false to true. The initial true bypasses this setter, which is why the
            // constructor calls ShowSparks itself.
            if (value && !field)
            {
                ShowSparks();
            }

            field = value;
        }
    } = true;

    /// <summary>
    /// The position is stored even without sparks, as ReportCollision sends it. Restarting the
    /// timer makes the sparks last until 0.5 s after the latest contact point.
    /// </summary>
    public void SetCollisionPos(Vector3 pos)
    {
        hitPos = pos;
        if (showsSparks)
        {
            sparkTimer.Stop();
            sparkTimer.Start(false, "", EffectDuration);
            sparkEffect?.Position = pos;
        }
    }

    public void Update()
    {
        var isTargetFighting = targetSP is { IsDestroy: false } && targetSP.IsInNormalState();
        // Either ship can end the contact, even if no exit event arrives. A missing or destroyed
        // target counts as not fighting.
        if (IsCollisionOver(attackerCollisionMC, ownerSP, ownerSP.IsInNormalState())
            || IsCollisionOver(targetCollisionMC, targetSP, isTargetFighting))
        {
            IsEnable = false;
        }

        // Runs after the check above, so a contact that ends in this frame is already taken into
        // account. Sparks outlast the contact until the timer has finished, but vanish at once if
        // the target no longer fights.
        if (sparkEffect is not null && !IsEnable && (sparkTimer.Finish || !isTargetFighting))
        {
            sparkTimer.Stop();
            StopSparks();
        }
    }

    public void Destroy()
    {
        IsEnable = false;
        BattleTimerWraperPool.Instance.Release(damageTimer);
        BattleTimerWraperPool.Instance.Release(sparkTimer);
        StopSparks();
    }

    /// <summary>
    /// A shield collider also ends the contact when its ship's IsOpenningShield isn't true. For
    /// other colliders only the state of the ship matters.
    /// </summary>
    private static bool IsCollisionOver(CollisionMC collider, Spaceship? ship, bool isFighting) =>
        !isFighting || (collider.m_collisionType == CollisionTypeEnum.Shield && ship?.IsOpenningShield() != true);

    private void ReportCollision()
    {
        if (!IsEnable)
        {
            return;
        }

        var (attacker, target) = (attackerCollisionMC, targetCollisionMC);
        ProcessorManager.Instance.C2SFightShipCollide(
            attacker.m_parentEI, (CollisionType)attacker.m_collisionType, (ShipPart)attacker.m_spaceshipPartType,
            target.m_parentEI,
            (CollisionType)target.m_collisionType, (ShipPart)target.m_spaceshipPartType, hitPos);
        // Part of each report, so the target is slowed down again with every tick, not just on the
        // first touch.
        targetSP?.CollisionDeceleration(ownerSP.EntityType, target.m_collisionType, target.m_spaceshipPartType);
    }

    private void ShowSparks()
    {
        // While the timer runs, the sparks are left as they are, so contacts that flicker on and
        // off don't restart them.
        if (!showsSparks || !sparkTimer.Finish)
        {
            return;
        }

        sparkTimer.Start(false, "", EffectDuration);
        if (sparkEffect is null)
        {
            sparkEffect = ParticleEffectPool.Instance.Get(
                ownerSP.RootTran, ResDefine.RN_Hit_0009_Pre, ResPathTypeEnum.BattleMisc, SparkScale, hidesAtEnd: false);
            sparkEffect.Play();
        }

        sparkEffect.Position = hitPos;
    }

    /// <summary>
    /// Sets the field to null, so that Destroy doesn't release an effect that Update has already
    /// given back.
    /// </summary>
    private void StopSparks()
    {
        if (sparkEffect is not null)
        {
            ParticleEffectPool.Instance.Release(sparkEffect);
            sparkEffect = null;
        }
    }
}
