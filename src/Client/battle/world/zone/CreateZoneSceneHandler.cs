using FleetClient;
using Orv.Config;

namespace Orv;

/// <summary>
/// Creates the battle world. Components are updated in the order in which they are added here, and before all units. The
/// managers of ships and elements read the battle's message when they are added.
/// </summary>
public sealed class CreateZoneSceneHandler : AEvent<EventType.CreateZoneScene>
{
    private const int Zone = 1;

    /// <summary>
    /// Tables that units need. They are loaded gradually after the start, so a battle may begin before they are ready.
    /// </summary>
    private static readonly (Type Table, Func<bool> IsThere)[] requiredTables =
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
        foreach (var table in PreloadedTables.BattleTables.Concat(
            requiredTables.Where(static requiredTable => !requiredTable.IsThere()).Select(
                static requiredTable => requiredTable.Table)))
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
