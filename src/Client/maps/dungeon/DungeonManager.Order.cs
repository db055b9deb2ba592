/*
 * Starts, updates and ends the managers of a dungeon map, each through its singleton and in a
 * fixed order. InitManagers hands the root transform to those that take one, UpdateManagers runs a
 * smaller set, and EndManagers ends what InitManagers started, plus the map data. A new manager
 * needs a place in the first and last lists, and in the middle one only if it has work in every
 * update.
 */
using FleetEngine;

namespace FleetClient;

// The orders in which the managers of a map begin, run and end.
public sealed partial class DungeonManager
{
    private static void InitManagers(Transform root)
    {
        DScreenManager.Instance.Init();
        DMiscManager.Instance.Init(root);
        DungeonCameraManager.Instance.Init(root);
        DungeonOperManager.Instance.Init();
        DMovePathManager.Instance.Init(root);
        DRoadPointEffectManager.Instance.Init(root);
        DSPAHFManager.Instance.Init(root);
        DFAHFManager.Instance.Init(root);
        // Starts before the gates, planets and fleets and ends after them, so it spans their whole
        // lifetime.
        DEntityManager.Instance.Init();
        DungeonGateManager.Instance.Init(root);
        DungeonPlanetManager.Instance.Init(root);
        DungeonOrnamentManager.Instance.Init(root);
        DungeonFuncManager.Instance.Init(root);
        DFleetManager.Instance.Init(root);
        DSPManager.Instance.Init(root);
        DSkillManager.Instance.Init(root);
        DObjectPoolManager.Instance.Init(root);
        // Comes last because its message handlers change the map that the lines above set up.
        DProcessorManager.Instance.Init();
    }

    private static void UpdateManagers()
    {
        DungeonCameraManager.Instance.Update();
        DungeonOperManager.Instance.Update();
        DMovePathManager.Instance.Update();
        DFleetManager.Instance.Update();
        DSPManager.Instance.Update();
        DSkillManager.Instance.Update();
        DungeonGateManager.Instance.Update();
        DungeonPlanetManager.Instance.Update();
        DungeonFuncManager.Instance.Update();
    }

    /// <summary>What is known of the map goes early: nobody behind it needs it to end.</summary>
    private static void EndManagers()
    {
        DScreenManager.Instance.Destroy();
        // Not started in InitManagers: DungeonLoadManager fills it from the server's message
        // before loading.
        DungeonRDataManager.Instance.Destroy();
        DMiscManager.Instance.Destroy();
        DungeonCameraManager.Instance.Destroy();
        DungeonOperManager.Instance.Destroy();
        DungeonGateManager.Instance.Destroy();
        DungeonPlanetManager.Instance.Destroy();
        DungeonOrnamentManager.Instance.Destroy();
        DungeonFuncManager.Instance.Destroy();
        DFleetManager.Instance.Destroy();
        DMovePathManager.Instance.Destroy();
        DRoadPointEffectManager.Instance.Destroy();
        DSPManager.Instance.Destroy();
        DSPAHFManager.Instance.Destroy();
        DFAHFManager.Instance.Destroy();
        DEntityManager.Instance.Destroy();
        DSkillManager.Instance.Destroy();
        DObjectPoolManager.Instance.Destroy();
        DProcessorManager.Instance.Destroy();
    }
}
