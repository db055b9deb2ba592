using FleetEngine;

namespace FleetClient;

/// <summary>
/// A big map while it is open: a root of its own, the services that maps share, and agents that draw its layers.
/// </summary>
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

    /// <summary>To be called before anything is put on the map.</summary>
    protected Transform BeginMap()
    {
        CreateRootGO(typeof(T).Name);
        m_rootGo!.KeepAcrossScenes();
        DScreenManager.Instance.Init();
        DObjectPoolManager.Instance.Init(m_rootTran!);
        DEntityManager.Instance.Init();
        return m_rootTran!;
    }

    /// <summary>Ends the fingers' agent, then the others in this order, and all that is left of the map.</summary>
    protected void EndMap(DungeoOptBaseAgent? fingers, params ReadOnlySpan<BaseAgent?> agents)
    {
        DScreenManager.Instance.Destroy();
        DObjectPoolManager.Instance.Destroy();
        Camera.Destroy();
        fingers?.Destroy();
        foreach (var agent in agents)
        {
            agent?.Destroy();
        }

        DEntityManager.Instance.Destroy();
        DestroyRootGO();
        m_isInit = false;
    }
}
