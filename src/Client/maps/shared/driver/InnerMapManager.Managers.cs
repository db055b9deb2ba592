using FleetEngine;

namespace FleetClient;

// Order in which the managers of a map are initialised, updated and destroyed. Managers of the map type, such as camera and
// touch input, come before the shared ones.
public abstract partial class InnerMapManager<T>
{
    protected abstract void InitSpecificManagers(Transform root);

    protected abstract void UpdateSpecificManagers();

    protected abstract void DestroySpecificManagers();

    private void InitCommonManagers(Transform root)
    {
        DScreenManager.Instance.Init();
        InitSpecificManagers(root);
        DMiscManager.Instance.Init(root);
        DMovePathManager.Instance.Init(root);
        DRoadPointEffectManager.Instance.Init(root);
        DSPAHFManager.Instance.Init(root);
        DFAHFManager.Instance.Init(root);
        DEntityManager.Instance.Init();
        DungeonGateManager.Instance.Init(root);
        DungeonPlanetManager.Instance.Init(root);
        DungeonOrnamentManager.Instance.Init(root);
        DFleetManager.Instance.Init(root);
        DSPManager.Instance.Init(root);
        DSkillManager.Instance.Init(root);
        DObjectPoolManager.Instance.Init(root);
    }

    private void UpdateManagers()
    {
        UpdateSpecificManagers();
        DMovePathManager.Instance.Update();
        DFleetManager.Instance.Update();
        DSPManager.Instance.Update();
    }

    /// <summary>Destroys all managers. The map data goes early, as the managers after it don't need it any more.</summary>
    private void DestroyManagers()
    {
        DScreenManager.Instance.Destroy();
        DungeonRDataManager.Instance.Destroy();
        DMiscManager.Instance.Destroy();
        DestroySpecificManagers();
        DungeonGateManager.Instance.Destroy();
        DungeonPlanetManager.Instance.Destroy();
        DungeonOrnamentManager.Instance.Destroy();
        DFleetManager.Instance.Destroy();
        DMovePathManager.Instance.Destroy();
        DRoadPointEffectManager.Instance.Destroy();
        DSPManager.Instance.Destroy();
        DSPAHFManager.Instance.Destroy();
        DFAHFManager.Instance.Destroy();
        DEntityManager.Instance.Destroy();
        DSkillManager.Instance.Destroy();
        DObjectPoolManager.Instance.Destroy();
    }
}
