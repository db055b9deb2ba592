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

    protected override void Run(EventType.CreateZoneScene a)
    {
        var scene = SceneFactory.CreateZoneScene(Zone, "Game", Game.Scene);
        Game.BattleScene = scene;
        Game.Scene.GetComponent<StateFrameComponent>()?.CurrentFrame = 0;
        scene.AddComponent<UnitComponent>();
        scene.AddComponent<AOIManagerComponent>();
        scene.AddComponent<BulletManagerComponent>();
        scene.AddComponent<BattleManagerComponent>();
        foreach (var table in (Type[])
            [typeof(BattleElementCategory), typeof(DeviceTypeWeaponCategory), typeof(DeviceTypeAuxiliaryCategory)])
        {
            ConfigComponent.Instance?.LoadConfig(table);
        }

        if (BattleRDataManager.Instance.m_replayData is not null)
        {
            scene.AddComponent<ReplayComponent>();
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
