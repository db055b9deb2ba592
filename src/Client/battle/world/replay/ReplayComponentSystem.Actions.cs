/*
 * Plays recorded actions by type. Play decodes an action's data into the message that belongs to
 * its type, then passes the entries to the bullet and unit managers, to single projectiles or to
 * the event system. Entities are looked up by id at each use and nothing is cached here, so the
 * recorded order matters: a projectile has to be created before an action can move it, hit with it
 * or remove it. Action types without a case have no effect.
 */
using FleetClient;
using Orv.EventType;
using PB;

namespace Orv;

// Replays the actions of the battle world: projectiles, drones, and their effects and sounds.
public static partial class ReplayComponentSystem
{
    private static ReplayBulletManagerComponent? Bullets => Game.BattleScene?.GetComponent<ReplayBulletManagerComponent>();

    private static ReplayUnitManagerComponent? Units => Game.BattleScene?.GetComponent<ReplayUnitManagerComponent>();

    /// <summary>Applies the actions of a frame in order. Skips actions whose entity doesn't exist.</summary>
    public static void ReplayUpdateLogic(this ReplayComponent self, LogFrame frame) => frame.action.ForEach(Play);

    private static void Play(LogAction action)
    {
        // If a when clause fails because the data can't be read, no other case matches and the
        // action is skipped.
        switch (action.type)
        {
            case LogActionType.AT_CreateEntity when action.Read<CreateEntityData>() is { } createData:
                createData.data.ForEach(entityBytes => Create(createData.type, entityBytes));
                break;
            case LogActionType.AT_DestroyEntity:
                Destroy(action.Read<DestroyEntityData>());
                break;
            case LogActionType.AT_Move when action.Read<MoveData>() is { } moveData:
                // Both managers get the move, as each ignores ids that it doesn't hold.
                Bullets?.SyncBullet(moveData);
                Units?.SyncUnit(moveData);
                break;
            case LogActionType.AT_DroneFly:
                action.Read<DroneFlyData>()?.drone.ForEach(static drone => Units?.CreateDrone(drone));
                break;
            case LogActionType.AT_HitTarget:
                // Here skillId is used as the entity id of the projectile, not of a skill.
                action.Read<HitTargetData>()?.hitTargetResult.ForEach(
                    static hit => FindBullet(hit.skillId)?.HitTarget(hit));
                break;
            case LogActionType.AT_MouthEffect:
                action.Read<MouthEffectData>()?.effectInfo.ForEach(ShowMuzzleFlash);
                break;
            case LogActionType.AT_LaserSync when action.Read<LaserSyncData>() is { laserInfo: { Count: > 0 } beams }:
                // A message replaces the contacts of all beams, also of those it doesn't list. If
                // a beam touched units 5 and 6 and its new entry names only 6, then 5 is dropped.
                // A message without beams leaves the old contacts in place.
                Bullets?.ClearBulletHitTarget();
                beams.ForEach(SyncBeam);
                break;
            case LogActionType.AT_Ignition:
                action.Read<IgnitionData>()?.bulletId.ForEach(
                    static id => Game.EventSystem.Publish(new SetTrailEffect { bullet = Find(id) }));
                break;
            case LogActionType.AI_SkillEvent:
                action.Read<SkillEventData>()?.eventInfos.ForEach(ShowSkillEffects);
                break;
            case LogActionType.AI_MainArtilleryAim:
                action.Read<MainArtilleryAimData>()?.aimInfo.ForEach(
                    static aim => SPManager.Instance.ShowOrHideSTHLine(aim.entityId, aim.state));
                break;
        }
    }

    private static Unit? Find(long id) => Game.BattleScene?.GetComponent<UnitComponent>()?.Get(id);

    private static ReplayBulletComponent? FindBullet(long id) => Find(id)?.GetComponent<ReplayBulletComponent>();

    private static void Create(CreateEntityType type, byte[] bytes)
    {
        switch (type)
        {
            case CreateEntityType.CET_Bullet when Read<FightBullet>(bytes) is { } bullet:
                Bullets?.CreateBullet(bullet);
                break;
            case CreateEntityType.CET_Drone when Read<FightDrone>(bytes) is { } drone:
                Units?.CreateDrone(drone);
                break;
            case CreateEntityType.CET_Satellite when Read<FightSatellite>(bytes) is { } satellite:
                Units?.CreateSatellite(satellite);
                break;
        }
    }

    private static T? Read<T>(byte[] bytes)
        where T : class => ReplayHelper.GetReplayData(typeof(T), bytes) as T;

    private static void Destroy(DestroyEntityData? destroyData)
    {
        if (destroyData is null)
        {
            Log.Error("销毁数据数据为空，程序检查");
        }

        // Missing data gives an empty list, so nothing is removed after the error is logged.
        foreach (var id in destroyData?.entityId ?? [])
        {
            Bullets?.RemoveBullet(id);
            Units?.RemoveUnit(id);
        }
    }

    private static void SyncBeam(LaserSyncInfo beam)
    {
        if (FindBullet(beam.bulletId) is { } bullet)
        {
            // Without a recorded mouth the beam keeps its last start position. SyncLaserPosRot
            // applies a new one when it next runs.
            if (beam.mouthPos is not null)
            {
                bullet.SyncMouth(PositionHelper.ToVector3(beam.mouthPos));
            }

            bullet.AddHitTargets(beam.targetId);
        }
    }
}
