using FleetClient;
using Orv.Config;

namespace Orv;

/// <summary>
/// Builds the battle world. What stands in it steps in the order it is added here, and before all units; the managers of
/// ships and elements read the battle's message as they are added.
/// </summary>
public sealed class CreateZoneSceneHandler : AEvent<EventType.CreateZoneScene>
{
    private const int Zone = 1;

    /// <summary>Read by units. The start loads them over some time, and a battle may begin before.</summary>
    private static readonly (Type Table, Func<bool> IsThere)[] startTables =
    [
        (typeof(SpaceshipCategory), static () => SpaceshipCategory.Instance is not null),
        (typeof(DroneCategory), static () => DroneCategory.Instance is not null),
        (typeof(DeviceCategory), static () => DeviceCategory.Instance is not null),
    ];

    protected override void Run(EventType.CreateZoneScene a)
    {
        Game.Scene.GetOrAddComponent<ZoneSceneManagerComponent>();
        var scene = SceneFactory.CreateZoneScene(Zone, "Game", Game.Scene);
        Game.BattleScene = scene;
        Game.Scene.GetComponent<StateFrameComponent>()?.CurrentFrame = 0;
        scene.AddComponent<UnitComponent>();
        scene.AddComponent<AOIManagerComponent>();
        scene.AddComponent<BulletManagerComponent>();
        scene.AddComponent<BattleManagerComponent>();
        foreach (var table in ConfigSchedule.ForBattle.Concat(
            startTables.Where(static one => !one.IsThere()).Select(static one => one.Table)))
        {
            ConfigComponent.Instance?.LoadConfig(table);
        }

        if (BattleRDataManager.Instance.m_replayData is not null)
        {
            scene.AddComponent<ReplayComponent>();
            scene.AddComponent<ReplayUnitManagerComponent>();
            scene.AddComponent<ReplayBulletManagerComponent>();
        }

        if (a.isSkillTest)
        {
            Game.EventSystem.Publish(new EventType.CreateSkillTest { zoneScene = scene });
            return;
        }

        scene.AddComponent<BattleRDataComponent>().Init(a.s2cFightEnter);
        scene.AddComponent<SPManagerComponent>();
        scene.AddComponent<DroneManagerComponent>();
        scene.AddComponent<ElementManagerComponent>();
    }
}
