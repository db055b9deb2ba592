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
        switch (action.type)
        {
            case LogActionType.AT_CreateEntity when action.Read<CreateEntityData>() is { } made:
                made.data.ForEach(record => Create(made.type, record));
                break;
            case LogActionType.AT_DestroyEntity:
                Destroy(action.Read<DestroyEntityData>());
                break;
            case LogActionType.AT_Move when action.Read<MoveData>() is { } move:
                Bullets?.SyncBullet(move);
                Units?.SyncUnit(move);
                break;
            case LogActionType.AT_DroneFly:
                action.Read<DroneFlyData>()?.drone.ForEach(static drone => Units?.CreateDrone(drone));
                break;
            case LogActionType.AT_HitTarget:
                action.Read<HitTargetData>()?.hitTargetResult.ForEach(
                    static hit => FindBullet(hit.skillId)?.HitTarget(hit));
                break;
            case LogActionType.AT_MouthEffect:
                action.Read<MouthEffectData>()?.effectInfo.ForEach(ShowMouth);
                break;
            case LogActionType.AT_LaserSync when action.Read<LaserSyncData>() is { laserInfo: { Count: > 0 } beams }:
                Bullets?.ClearBulletHitTarget();
                beams.ForEach(SyncBeam);
                break;
            case LogActionType.AT_Ignition:
                action.Read<IgnitionData>()?.bulletId.ForEach(
                    static id => Game.EventSystem.Publish(new SetTrailEffect { bullet = Find(id) }));
                break;
            case LogActionType.AI_SkillEvent:
                action.Read<SkillEventData>()?.eventInfos.ForEach(ShowSkill);
                break;
            case LogActionType.AI_MainArtilleryAim:
                action.Read<MainArtilleryAimData>()?.aimInfo.ForEach(
                    static aim => SPManager.Instance.ShowOrHideSTHLine(aim.entityId, aim.state));
                break;
        }
    }

    private static Unit? Find(long id) => Game.BattleScene?.GetComponent<UnitComponent>()?.Get(id);

    private static ReplayBulletComponent? FindBullet(long id) => Find(id)?.GetComponent<ReplayBulletComponent>();

    private static void Create(CreateEntityType type, byte[] record)
    {
        switch (type)
        {
            case CreateEntityType.CET_Bullet when Read<FightBullet>(record) is { } bullet:
                Bullets?.CreateBullet(bullet);
                break;
            case CreateEntityType.CET_Drone when Read<FightDrone>(record) is { } drone:
                Units?.CreateDrone(drone);
                break;
            case CreateEntityType.CET_Satellite when Read<FightSatellite>(record) is { } satellite:
                Units?.CreateSatellite(satellite);
                break;
        }
    }

    private static T? Read<T>(byte[] record)
        where T : class => ReplayHelper.GetReplayData(typeof(T), record) as T;

    private static void Destroy(DestroyEntityData? ended)
    {
        if (ended is null)
        {
            Log.Error("销毁数据数据为空，程序检查");
        }

        foreach (var id in ended?.entityId ?? [])
        {
            Bullets?.RemoveBullet(id);
            Units?.RemoveUnit(id);
        }
    }

    private static void SyncBeam(LaserSyncInfo beam)
    {
        if (FindBullet(beam.bulletId) is { } bullet)
        {
            if (beam.mouthPos is not null)
            {
                bullet.SyncMouth(PositionHelper.ToVector3(beam.mouthPos));
            }

            bullet.AddHitTargets(beam.targetId);
        }
    }
}
