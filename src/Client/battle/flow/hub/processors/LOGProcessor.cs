using Orv;
using PB;

namespace FleetClient;

/// <summary>
/// Plays the ship-related part of a replay by turning recorded actions into replies of a judge. Projectiles and drones are
/// handled by the battle world. Skips actions that can't be read or whose entity doesn't exist.
/// </summary>
public sealed class LOGProcessor(BattleNetTypeEnum battleNetType) : BaseProcessor(battleNetType)
{
    // Reused replies. Receivers don't keep them.
    private readonly OperateResult m_operateResult = new();
    private readonly S2CDroneFly m_s2cDroneFly = new();
    private readonly S2CFightHitTarget m_s2cFightHitTarget = new();
    private readonly S2CBuffDamage m_s2cBuffDamage = new();

    /// <summary>Skips the preparation phase and starts the replay.</summary>
    public override void OpeningEnd()
    {
        BattleTimeManager.Instance.SetTimeScale(1f);
        MonoBridge.Instance.StartReplay();
    }

    public override void StartLOG(int currentFrame)
    {
        if (currentFrame <= 1)
        {
            ChangeState(BattleManagerStateIdEnum.Fighting);
        }
    }

    public override void UpdateLOG(LogFrame logFrame)
    {
        foreach (var action in logFrame.action)
        {
            Play(action);
        }
    }

    private void Play(LogAction action)
    {
        switch (action.type)
        {
            case LogActionType.AT_ShowEntity when action.Read<ShowEntityData>() is { } shownEntities:
                shownEntities.entityId.ForEach(Show);
                ProcessorManager.ShowArrivalNotes(shownEntities.entityId);
                break;
            case LogActionType.AT_DestroyEntity:
                action.Read<DestroyEntityData>()?.entityId.ForEach(static id => (Find(id) as Drone)?.SetCurHp(0));
                break;
            case LogActionType.AT_Move when action.Read<MoveData>() is { } move:
                Move(move);
                break;
            case LogActionType.AT_Fire when action.Read<FireData>() is { } fire:
                Fire(fire);
                break;
            case LogActionType.AT_DroneFly when !Game.IsReplayMode && action.Read<DroneFlyData>() is { } droneFly:
                m_s2cDroneFly.droneId = [.. droneFly.drone.Select(static drone => drone.@base?.entityId ?? 0)];
                ProcessorManager.Instance.S2CDroneFly(m_s2cDroneFly);
                break;
            case LogActionType.AT_HitTarget when action.Read<HitTargetData>() is { } hits:
                m_s2cFightHitTarget.result = hits.hitTargetResult;
                ProcessorManager.Instance.S2CFightHitTarget(m_s2cFightHitTarget);
                break;
            case LogActionType.AT_UpdateEntity when action.Read<UpdateEntityData>() is { entityData: { } data }:
                Update(data);
                break;
            case LogActionType.AT_Retreat when action.Read<RetreatData>() is { } retreat:
                (Find(retreat.shipId) as Spaceship)?.ChangeState(SpaceshipStateIdEnum.Retreating, true);
                break;
            case LogActionType.AT_LockTarget when action.Read<LockTargetData>() is { } lockTarget:
                // Forced, as only accepted targets are recorded: a taunted ship would refuse the ship that taunted it.
                (Find(lockTarget.attackerId) as Spaceship)?.SetTargetSP(Find(lockTarget.targetId) as Spaceship, isForce: true);
                break;
            case LogActionType.AT_BuffDamage when action.Read<BuffDamageData>() is { } damage:
                if (damage.buffDamage is [{ buffId: 0 }, ..])
                {
                    ApplyCollisionDamage(damage.buffDamage);
                    break;
                }

                m_s2cBuffDamage.buffDamage = damage.buffDamage;
                ProcessorManager.Instance.S2CBuffDamage(m_s2cBuffDamage);
                break;
        }
    }

    private static BaseEntity? Find(int entityId) => EntityManager.Instance.Get(entityId);

    private static void Show(int entityId)
    {
        SPManager.Instance.AddSP(entityId);
        ElementManager.Instance.Add(entityId);
    }

    /// <summary>
    /// Applies collision damage, which is recorded without a buff id. Unlike buff damage, it also shows damage numbers for
    /// shields, has its own note and doesn't count as a kill.
    /// </summary>
    private static void ApplyCollisionDamage(List<BuffDamage> damages) =>
        ProcessorManager.Instance.S2CFightShipCollide(new S2CFightShipCollide
        {
            result = damages.ConvertAll(static damage => new ShipCollideResult
            {
                iShipId = damage.attackerId,
                pShipId = damage.targetId,
                pIsDead = damage.isDead,
                pDamage = { new CollideDamage { id = damage.attrId, value = damage.attrValue, damage = damage.damage } },
            }),
        });

    /// <summary>
    /// Applies a ship's recorded position and heading. The position stays unchanged if it is missing in the recording.
    /// </summary>
    private static void Move(MoveData move)
    {
        if (Find(move.entityId) is Spaceship ship)
        {
            ship.SetSyncData(
                move.from is null ? ship.Position : PositionHelper.ToVector3(move.from),
                PositionHelper.ToVector3(move.dir), 0);
        }
    }

    private static void Update(EntityData data)
    {
        if (data.buffs.Count > 0 && Find(data.entityId) is Spaceship ship)
        {
            ship.RecoverBuffEffect(data.buffs);
            ship.RefreshAttribute(data.attrs);
        }
    }

    /// <summary>Fires tactical devices only. All other shots are replayed by the battle world.</summary>
    private void Fire(FireData fire)
    {
        if (Find(fire.deviceId) is not TacticalDevice)
        {
            return;
        }

        var operateResult = m_operateResult;
        (operateResult.type, operateResult.mId, operateResult.tId) = (OperateType.CastSkill, fire.deviceId, fire.targetId);
        (operateResult.pos, operateResult.muzzleId) = (fire.targetPos, 0);
        ProcessorManager.Instance.HandleOTCastSkill(operateResult);
        ProcessorManager.Instance.S2CFightUpdateDevices(new S2CFightUpdateDevices
        {
            device =
            {
                new FightDevice { @base = new FightObject { entityId = fire.deviceId }, remainUseNum = fire.remainUseNum },
            },
        });
    }
}
