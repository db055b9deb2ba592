using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Records the decisions of the local judge, and the targets of ships.</summary>
internal sealed class JudgeEventRecorder(LogWriter log, Flights flights, Casts casts)
{
    /// <summary>End time of effects without a time limit.</summary>
    private const long Endless = -1;

    /// <summary>Ids of ships that are aiming their main gun, for the warning that opponents see.</summary>
    private readonly HashSet<int> aiming = [];

    public void Listen(bool isAdd)
    {
        JudgeEvents.EntitiesShown.Listen(OnShown, isAdd);
        JudgeEvents.OperationsHandled.Listen(OnOperated, isAdd);
        JudgeEvents.TargetHit.Listen(OnHit, isAdd);
        JudgeEvents.ShipsCollided.Listen(OnShipsCollided, isAdd);
        JudgeEvents.ElementCollided.Listen(OnElementCollided, isAdd);
        JudgeEvents.EntitiesUpdated.Listen(OnUpdated, isAdd);
        JudgeEvents.DamagedByBuff.Listen(OnHurtByBuff, isAdd);
        BattleEvents.TargetChanged.Listen(OnTargetChanged, isAdd);
        BattleEvents.ShipStateChanged.Listen(OnShipStateChanged, isAdd);
    }

    /// <summary>Ends the aiming warning of main guns whose line is hidden again. No event reports that.</summary>
    public void Step()
    {
        foreach (var entityId in aiming)
        {
            if (EntityManager.Instance.Get(entityId) is not Spaceship { IsSTHLineShown: true })
            {
                aiming.Remove(entityId);
                TellAim(entityId, isAiming: false);
            }
        }
    }

    private void OnShown(S2CFightShowEntities answer) => log.Add(
        LogActionType.AT_ShowEntity,
        new ShowEntityData { entityId = [.. answer.entityVisibility.Select(static entity => entity.entityId)] });

    private void OnOperated(S2CFightOperate answer) => answer.results.ForEach(casts.Use);

    /// <summary>Records hits. Replaces the ids of projectiles by those used in the replay.</summary>
    private void OnHit(S2CFightHitTarget answer)
    {
        foreach (var hit in answer.result)
        {
            var (attackerId, skillId) = (hit.atkShipId, hit.skillId);
            (hit.atkShipId, hit.skillId) = (ShipOf(attackerId), flights.Place(skillId));
            log.Add(LogActionType.AT_HitTarget, new HitTargetData { hitTargetResult = { hit } });
            (hit.atkShipId, hit.skillId) = (attackerId, skillId);
        }
    }

    /// <summary>Returns the carrier of a drone: replays have no drone entities to look it up.</summary>
    private static int ShipOf(int attackerId) =>
        EntityManager.Instance.Get(attackerId) is Drone { m_ownerSP: { } ship } ? ship.EntityId : attackerId;

    private void OnShipsCollided(S2CFightShipCollide answer)
    {
        foreach (var collision in answer.result)
        {
            AddLosses(collision.iShipId, collision.pShipId, collision.pDamage, collision.pIsDead);
        }
    }

    private void OnElementCollided(S2CFightElementCollide answer)
    {
        foreach (var collision in answer.result)
        {
            if (collision.pCollisionType != CollisionType.CT_Element)
            {
                AddLosses(collision.iEntityId, collision.pEntityId, collision.pDamage, collision.pIsDead);
                continue;
            }

            log.Add(LogActionType.AT_HitTarget, new HitTargetData
            {
                hitTargetResult =
                {
                    new HitTargetResult
                    {
                        atkShipId = collision.iEntityId,
                        targetId = collision.pEntityId,
                        collisionType = CollisionType.CT_Element,
                        hitPos = new XYZPos(),
                        isDead = collision.pIsDead,
                        hitItem = [.. collision.pDamage.Select(static loss =>
                            new SkillHitItem { id = loss.id, value = loss.value, damage = loss.damage })],
                    },
                },
            });
        }
    }

    /// <summary>Collisions are recorded as damage without a buff id, by which replays recognise them.</summary>
    private void AddLosses(int attackerId, int targetId, List<CollideDamage> losses, bool isDead) => log.Add(
        LogActionType.AT_BuffDamage,
        new BuffDamageData
        {
            buffDamage = [.. losses.Select(loss => new BuffDamage
            {
                attackerId = ShipOf(attackerId),
                targetId = targetId,
                isDead = isDead && loss.id == (int)AttributeTypeEnum.SP_StructureHp,
                attrId = loss.id,
                attrValue = loss.value,
                damage = loss.damage,
            })],
        });

    /// <summary>
    /// Records the buffs of ships and converts their end to replay time. Replay time starts with the fight. It also runs
    /// slower than the battle clock, which rounds each frame up to a full millisecond.
    /// </summary>
    private void OnUpdated(S2CFightUpdateEntities answer)
    {
        var clock = BattleTimeManager.Instance;
        var start = BattleStaticMethod.TimeOf(log.Frame.index);
        var pace = clock.m_deltaTimeL > 0 ? clock.m_deltaTime * 1000 / clock.m_deltaTimeL : 1;
        foreach (var entity in answer.entityData)
        {
            var ends = entity.buffs.ConvertAll(static effect => effect.expires);
            foreach (var effect in entity.buffs.Where(static effect => effect.expires != Endless))
            {
                effect.expires = start + (long)((effect.expires - clock.CurrentTime) * pace);
            }

            log.Add(LogActionType.AT_UpdateEntity, new UpdateEntityData { entityData = entity });
            for (var i = 0; i < ends.Count; i++)
            {
                entity.buffs[i].expires = ends[i];
            }
        }
    }

    private void OnHurtByBuff(S2CBuffDamage answer)
    {
        foreach (var hurt in answer.buffDamage)
        {
            var attackerId = hurt.attackerId;
            hurt.attackerId = ShipOf(attackerId);
            log.Add(LogActionType.AT_BuffDamage, new BuffDamageData { buffDamage = { hurt } });
            hurt.attackerId = attackerId;
        }
    }

    private void OnTargetChanged(int attackerId, int oldTargetId, int targetId) =>
        log.Add(LogActionType.AT_LockTarget, new LockTargetData { attackerId = attackerId, targetId = targetId });

    private void OnShipStateChanged(int entityId)
    {
        if (EntityManager.Instance.Get(entityId) is Spaceship ship
            && ship.IsInState(SpaceshipStateIdEnum.FightMainArtillery) && aiming.Add(entityId))
        {
            TellAim(entityId, isAiming: true);
        }
    }

    private void TellAim(int entityId, bool isAiming) => log.Add(LogActionType.AI_MainArtilleryAim, new MainArtilleryAimData
    {
        aimInfo = { new MainArtilleryAimInfo { entityId = entityId, state = isAiming } },
    });
}
