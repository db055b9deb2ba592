using PB;

namespace FleetClient.LocalServer.Recording;

/// <summary>Records the decisions of the local judge, and the targets of ships.</summary>
internal sealed class JudgeEventRecorder(ReplayLogWriter log, FlightRecorder flights, CastRecorder casts)
{
    /// <summary>End time of effects without a time limit.</summary>
    private const long Endless = -1;

    /// <summary>Ids of ships that are aiming their main gun, for the warning that opponents see.</summary>
    private readonly HashSet<int> aimingShips = [];

    public void Listen(bool isAdd)
    {
        JudgeEvents.EntitiesShown.Listen(OnEntitiesShown, isAdd);
        JudgeEvents.OperationsHandled.Listen(OnOperated, isAdd);
        JudgeEvents.TargetHit.Listen(OnTargetHit, isAdd);
        JudgeEvents.ShipsCollided.Listen(OnShipsCollided, isAdd);
        JudgeEvents.ElementCollided.Listen(OnElementCollided, isAdd);
        JudgeEvents.EntitiesUpdated.Listen(OnEntitiesUpdated, isAdd);
        JudgeEvents.DamagedByBuff.Listen(OnDamagedByBuff, isAdd);
        BattleEvents.TargetChanged.Listen(OnTargetChanged, isAdd);
        BattleEvents.ShipStateChanged.Listen(OnShipStateChanged, isAdd);
    }

    /// <summary>Ends the aiming warning of main guns whose line is hidden again. No event reports that.</summary>
    public void Update()
    {
        foreach (var entityId in aimingShips)
        {
            if (EntityManager.Instance.Get(entityId) is not Spaceship { IsSTHLineShown: true })
            {
                aimingShips.Remove(entityId);
                RecordAiming(entityId, isAiming: false);
            }
        }
    }

    private void OnEntitiesShown(S2CFightShowEntities reply) => log.Add(
        LogActionType.AT_ShowEntity,
        new ShowEntityData { entityId = [.. reply.entityVisibility.Select(static entity => entity.entityId)] });

    private void OnOperated(S2CFightOperate reply) => reply.results.ForEach(casts.RecordCast);

    /// <summary>Records hits. Replaces the ids of projectiles by those used in the replay.</summary>
    private void OnTargetHit(S2CFightHitTarget reply)
    {
        foreach (var hit in reply.result)
        {
            var (attackerId, skillId) = (hit.atkShipId, hit.skillId);
            (hit.atkShipId, hit.skillId) = (GetShipId(attackerId), flights.RecordHitPosition(skillId));
            log.Add(LogActionType.AT_HitTarget, new HitTargetData { hitTargetResult = { hit } });
            (hit.atkShipId, hit.skillId) = (attackerId, skillId);
        }
    }

    /// <summary>Returns the carrier of a drone: replays have no drone entities to look it up.</summary>
    private static int GetShipId(int attackerId) =>
        EntityManager.Instance.Get(attackerId) is Drone { m_ownerSP: { } ship } ? ship.EntityId : attackerId;

    private void OnShipsCollided(S2CFightShipCollide reply)
    {
        foreach (var collision in reply.result)
        {
            RecordCollisionDamage(collision.iShipId, collision.pShipId, collision.pDamage, collision.pIsDead);
        }
    }

    private void OnElementCollided(S2CFightElementCollide reply)
    {
        foreach (var collision in reply.result)
        {
            if (collision.pCollisionType != CollisionType.CT_Element)
            {
                RecordCollisionDamage(collision.iEntityId, collision.pEntityId, collision.pDamage, collision.pIsDead);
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
                        hitItem = [.. collision.pDamage.Select(static damage =>
                            new SkillHitItem { id = damage.id, value = damage.value, damage = damage.damage })],
                    },
                },
            });
        }
    }

    /// <summary>Collisions are recorded as damage without a buff id, by which replays recognise them.</summary>
    private void RecordCollisionDamage(int attackerId, int targetId, List<CollideDamage> damages, bool isDead) => log.Add(
        LogActionType.AT_BuffDamage,
        new BuffDamageData
        {
            buffDamage = [.. damages.Select(damage => new BuffDamage
            {
                attackerId = GetShipId(attackerId),
                targetId = targetId,
                isDead = isDead && damage.id == (int)AttributeTypeEnum.SP_StructureHp,
                attrId = damage.id,
                attrValue = damage.value,
                damage = damage.damage,
            })],
        });

    /// <summary>
    /// Records the buffs of ships and converts their end to replay time. Replay time starts with the fight. It also runs
    /// slower than the battle clock, which rounds each frame up to a full millisecond.
    /// </summary>
    private void OnEntitiesUpdated(S2CFightUpdateEntities reply)
    {
        var clock = BattleTimeManager.Instance;
        var replayTime = BattleStaticMethod.GetFrameTime(log.Frame.index);
        var timeScale = clock.m_deltaTimeL > 0 ? clock.m_deltaTime * 1000 / clock.m_deltaTimeL : 1;
        foreach (var entity in reply.entityData)
        {
            var expiryTimes = entity.buffs.ConvertAll(static effect => effect.expires);
            foreach (var effect in entity.buffs.Where(static effect => effect.expires != Endless))
            {
                effect.expires = replayTime + (long)((effect.expires - clock.CurrentTime) * timeScale);
            }

            log.Add(LogActionType.AT_UpdateEntity, new UpdateEntityData { entityData = entity });
            for (var i = 0; i < expiryTimes.Count; i++)
            {
                entity.buffs[i].expires = expiryTimes[i];
            }
        }
    }

    private void OnDamagedByBuff(S2CBuffDamage reply)
    {
        foreach (var damage in reply.buffDamage)
        {
            var attackerId = damage.attackerId;
            damage.attackerId = GetShipId(attackerId);
            log.Add(LogActionType.AT_BuffDamage, new BuffDamageData { buffDamage = { damage } });
            damage.attackerId = attackerId;
        }
    }

    private void OnTargetChanged(int attackerId, int oldTargetId, int targetId) =>
        log.Add(LogActionType.AT_LockTarget, new LockTargetData { attackerId = attackerId, targetId = targetId });

    private void OnShipStateChanged(int entityId)
    {
        if (EntityManager.Instance.Get(entityId) is Spaceship ship
            && ship.IsInState(SpaceshipStateIdEnum.FightMainArtillery) && aimingShips.Add(entityId))
        {
            RecordAiming(entityId, isAiming: true);
        }
    }

    private void RecordAiming(int entityId, bool isAiming) => log.Add(LogActionType.AI_MainArtilleryAim, new MainArtilleryAimData
    {
        aimInfo = { new MainArtilleryAimInfo { entityId = entityId, state = isAiming } },
    });
}
