using FleetEngine;

namespace FleetClient;

/// <summary>Base class of big maps while they are open: creates the root and the services that all maps share.</summary>
public abstract class BigMapManager<T> : BaseManager<T> where T : BigMapManager<T>
{
    protected static DungeonCameraMgr Camera => DungeonCameraMgr.Instance;

    public override void LateUpdate()
    {
        if (m_isInit)
        {
            Camera.LateUpdate();
        }
    }

    /// <summary>Creates the root and the shared services. Call before anything is added to the map.</summary>
    protected Transform CreateMapRoot()
    {
        CreateRootGO(typeof(T).Name);
        m_rootGo!.KeepAcrossScenes();
        DScreenManager.Instance.Init();
        DObjectPoolManager.Instance.Init(m_rootTran!);
        DEntityManager.Instance.Init();
        return m_rootTran!;
    }

    /// <summary>Destroys the touch input, the agents in the given order, and everything else of the map.</summary>
    protected void DestroyMap(DungeoOptBaseAgent? touchInput, params ReadOnlySpan<BaseAgent?> agents)
    {
        DScreenManager.Instance.Destroy();
        DObjectPoolManager.Instance.Destroy();
        Camera.Destroy();
        touchInput?.Destroy();
        foreach (var agent in agents)
        {
            agent?.Destroy();
        }

        DEntityManager.Instance.Destroy();
        DestroyRootGO();
        m_isInit = false;
    }
}
