using FleetEngine;

namespace FleetClient;

/// <summary>Fog around the Reprisal's layers: grey while a layer is locked, coloured once it is unlocked.</summary>
public sealed class RprisalMapLayerAgent : BaseAgent
{
    private readonly Dictionary<int, ReprisalMapLayer> mapLayerObjDict = [];
    private readonly StaggeredQueue<int> creationQueue;

    public RprisalMapLayerAgent() => creationQueue = new StaggeredQueue<int>(ShowFog);

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(RprisalMapLayerAgent), parentTran);
            m_isInit = true;
        }
    }

    /// <summary>Creates the fog of all layers.</summary>
    public void InitFogData()
    {
        foreach (var layerData in ReprisalBigMapDataMgr.Instance.GetBigMapLayerDataList())
        {
            creationQueue.Add(layerData.layer);
        }
    }

    public void OnLayerUnlock(int layer) => mapLayerObjDict.GetValueOrDefault(layer)?.UpdateLayer();

    public override void Destroy()
    {
        if (m_isInit)
        {
            creationQueue.Clear();
            mapLayerObjDict.Clear();
            DestroyRootGO();
            m_isInit = false;
        }
    }

    /// <summary>Creates the fog of a layer, or updates the existing one.</summary>
    private void ShowFog(int layer)
    {
        if (!mapLayerObjDict.TryGetValue(layer, out var fog))
        {
            mapLayerObjDict[layer] = fog = new ReprisalMapLayer(m_rootTran!, layer);
        }

        fog.UpdateLayer();
    }
}
