using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>The galaxies of the Reprisal's big map: those of the open layers, and of the last one from the start.</summary>
public sealed partial class ReprisalMapGalaxyAgent : BaseAgent
{
    private readonly Dictionary<(int Row, int Column), ReprisalMapGalaxyData> m_mapIdxGalaxyDataDict = [];
    private readonly Dictionary<int, ReprisalMapGalaxyData> m_mapGalaxyDataDict = [];
    private readonly Dictionary<int, ReprisalMapGalaxy> m_mapGalaxyObjDict = [];
    private readonly GalaxyPictures pictures = new();
    private readonly TurnQueue<int> creation;

    public ReprisalMapGalaxyAgent() => creation = new TurnQueue<int>(AddGalaxy);

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(ReprisalMapGalaxyAgent), parentTran);
            m_isInit = true;
        }
    }

    /// <summary>Takes all that the server has told. Galaxies that are there already only change their look.</summary>
    public void InitGalaxyData()
    {
        var layers = new List<ReprisalMapLayerData>();
        Model.GetUnlockBigMapLayerList(layers);
        layers.ForEach(CreateGalaxyDataByLayer);
    }

    /// <summary>A layer has opened.</summary>
    public void OnLayerBossClean(int layer)
    {
        if (Model.GetBigMapLayerData(layer) is { } data)
        {
            CreateGalaxyDataByLayer(data);
        }
    }

    public void UpdateGalaxyData(int galaxyId) => m_mapGalaxyObjDict.GetValueOrDefault(galaxyId)?.UpdateData();

    public void OnGalaxyOpenPerformFinished(int galaxyId) =>
        m_mapGalaxyObjDict.GetValueOrDefault(galaxyId)?.OnOpenPerformFinished();

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        creation.Clear();
        foreach (var galaxy in m_mapGalaxyObjDict.Values)
        {
            galaxy.Destroy();
        }

        m_mapIdxGalaxyDataDict.Clear();
        m_mapGalaxyDataDict.Clear();
        m_mapGalaxyObjDict.Clear();
        pictures.Release();
        DestroyRootGO();
        m_isInit = false;
    }

    public ReprisalMapGalaxyData? GetMapGalaxyData(int galaxyId) => m_mapGalaxyDataDict.GetValueOrDefault(galaxyId);

    /// <summary>Zero for a galaxy that isn't shown.</summary>
    public Vector3 GetMapGalaxyPosition(int galaxyId) => GetMapGalaxyData(galaxyId)?.m_position ?? default;

    /// <inheritdoc cref="GetMapGalaxyPosition(int)"/>
    public Vector3 GetMapGalaxyPosition(int row, int col) =>
        m_mapIdxGalaxyDataDict.GetValueOrDefault((row, col))?.m_position ?? default;

    /// <summary>Fills a list with the galaxies that can be seen already.</summary>
    public void GetAllCreatedGalaxyObjIds(List<int> outList)
    {
        outList.Clear();
        outList.AddRange(m_mapGalaxyObjDict.Keys);
    }

    /// <summary>Adds all galaxies to a list.</summary>
    /// <returns>How many there are.</returns>
    public int GetAllMapGalaxyData(List<ReprisalMapGalaxyData> outList)
    {
        outList.AddRange(m_mapGalaxyDataDict.Values);
        return m_mapGalaxyDataDict.Count;
    }

    private void CreateGalaxyDataByLayer(ReprisalMapLayerData layer)
    {
        foreach (var id in layer.GalaxyIdSet)
        {
            if (m_mapGalaxyObjDict.TryGetValue(id, out var shown))
            {
                shown.UpdateData();
            }
            else if (Model.TryGetGalaxyLocationDataById(id, out var place))
            {
                var data = new ReprisalMapGalaxyData(place, ReprisalGalaxyCategory.Instance?.Get(id)?.galaxyScale ?? 0);
                m_mapIdxGalaxyDataDict[(place.m_row, place.m_col)] = data;
                m_mapGalaxyDataDict[id] = data;
                creation.Add(id);
            }
        }
    }

    private void AddGalaxy(int galaxyId)
    {
        if (GetMapGalaxyData(galaxyId) is { } data && !m_mapGalaxyObjDict.ContainsKey(galaxyId)
            && DungeonResManager.Instance.GetResGOInstanceByRN(
                ResDefine.RN_Reprisal_Map_Galaxy_Pre, ResPathTypeEnum.ReprisalMisc, isFoe: false) is { } root)
        {
            TransformUtil.SetParent(root.Transform, m_rootTran);
            TransformUtil.SetLayer(root.Transform, Define.LayerIntBattle);
            var galaxy = new ReprisalMapGalaxy(root, data, pictures);
            (galaxy.LocalScale, galaxy.Position) = (new Vector3(data.m_modelScale), data.m_position);
            m_mapGalaxyObjDict[galaxyId] = galaxy;
            DEntityManager.Instance.Add(galaxy);
            MapEvents.ReprisalGalaxyAdded.Raise(galaxyId);
        }
    }
}
