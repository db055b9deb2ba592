using FleetEngine;

namespace FleetClient;

// The orders in which the managers of a map begin, run and end. Each kind of map has some of its own, among them camera and
// touch, which come before those that all have.
public abstract partial class InnerMapManager<T>
{
    protected abstract void InitOwnManagers(Transform root);

    protected abstract void UpdateOwnManagers();

    protected abstract void EndOwnManagers();

    private void InitManagers(Transform root)
    {
        DScreenManager.Instance.Init();
        InitOwnManagers(root);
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
        UpdateOwnManagers();
        DMovePathManager.Instance.Update();
        DFleetManager.Instance.Update();
        DSPManager.Instance.Update();
    }

    /// <summary>What is known of the map goes early: nobody behind it needs it to end.</summary>
    private void EndManagers()
    {
        DScreenManager.Instance.Destroy();
        DungeonRDataManager.Instance.Destroy();
        DMiscManager.Instance.Destroy();
        EndOwnManagers();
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
