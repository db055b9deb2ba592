using FleetEngine;

namespace FleetClient;

/// <summary>The fog around the Reprisal's layers: grey while a layer is closed, in its own colour once it is open.</summary>
public sealed class RprisalMapLayerAgent : BaseAgent
{
    private readonly Dictionary<int, ReprisalMapLayer> mapLayerObjDict = [];
    private readonly StaggeredQueue<int> creation;

    public RprisalMapLayerAgent() => creation = new StaggeredQueue<int>(ShowFog);

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(RprisalMapLayerAgent), parentTran);
            m_isInit = true;
        }
    }

    /// <summary>Takes all that the server has told.</summary>
    public void InitFogData()
    {
        foreach (var layer in ReprisalBigMapDataMgr.Instance.GetBigMapLayerDataList())
        {
            creation.Add(layer.layer);
        }
    }

    public void OnLayerUnlock(int layer) => mapLayerObjDict.GetValueOrDefault(layer)?.UpdateLayer();

    public override void Destroy()
    {
        if (m_isInit)
        {
            creation.Clear();
            mapLayerObjDict.Clear();
            DestroyRootGO();
            m_isInit = false;
        }
    }

    /// <summary>A layer that has its fog already keeps it.</summary>
    private void ShowFog(int layer)
    {
        if (!mapLayerObjDict.TryGetValue(layer, out var fog))
        {
            mapLayerObjDict[layer] = fog = new ReprisalMapLayer(m_rootTran!, layer);
        }

        fog.UpdateLayer();
    }
}
