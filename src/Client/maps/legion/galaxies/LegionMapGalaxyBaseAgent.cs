using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>The galaxies of the big map. They appear with their area, and are drawn from near and middle distance.</summary>
public abstract partial class LegionMapGalaxyBaseAgent : BaseAgent
{
    private readonly Dictionary<(int Row, int Column), LegionMapGalaxyDataBase> m_mapIdxGalaxyDataDict = [];
    private readonly Dictionary<int, LegionMapGalaxyDataBase> m_mapGalaxyDataDict = [];
    private readonly Dictionary<int, LegionMapGalaxy> m_mapGalaxyObjDict = [];
    private readonly TurnQueue<int> creation;

    protected LegionMapGalaxyBaseAgent() => creation = new TurnQueue<int>(ShowGalaxy);

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    /// <summary>Tells the model where all galaxies stand.</summary>
    public void Init(Transform parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        CreateRootGO(GetType().Name, parentTran);
        Model.ClearLEMapData();
        foreach (var galaxy in ReadGalaxies())
        {
            m_mapIdxGalaxyDataDict[(galaxy.m_row, galaxy.m_col)] = galaxy;
            m_mapGalaxyDataDict[galaxy.m_galaxyId] = galaxy;
            Model.InitLEMapData(galaxy.m_areId, galaxy.m_locationData);
        }

        m_isInit = true;
    }

    /// <summary>Takes all that the server has told.</summary>
    public void InitAllGalaxyData()
    {
        foreach (var galaxy in m_mapGalaxyDataDict.Values)
        {
            Update(galaxy, Model.GetGalaxyData(galaxy.m_galaxyId));
        }
    }

    public void UpdateGalaxyData(Stellar stellar)
    {
        if (GetMapGalaxyData(stellar.stellarId) is { } galaxy && Update(galaxy, stellar))
        {
            LegionEntranceManager.Instance.MapLineAgent?.UpdateData(galaxy);
        }
    }

    /// <summary>An area is there, so its galaxies come next.</summary>
    public void OnBlockCreated(int areaId) => ShowGalaxiesOf(areaId);

    /// <summary>An area has opened. Roads come to those of its galaxies that were there before.</summary>
    public void OnBlockUpdate(int areaId)
    {
        if (Model.IsBlockUnlock(areaId))
        {
            ShowGalaxiesOf(areaId);
        }
    }

    public void OnGalaxyOpenPerformFinished(int galaxyId) =>
        m_mapGalaxyObjDict.GetValueOrDefault(galaxyId)?.OnOpenPerformFinished();

    /// <summary>From far away only areas are drawn.</summary>
    public void UpdateCameraZoom(int step) => m_rootTran?.ShowFromNear(step < 3);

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
        DestroyRootGO();
        (m_selectGalaxyData, m_selectGalaxyVFX, m_isInit) = (null, null, false);
    }

    public LegionMapGalaxyDataBase? GetMapGalaxyData(int galaxyId) => m_mapGalaxyDataDict.GetValueOrDefault(galaxyId);

    /// <summary>Zero for an unknown galaxy.</summary>
    public Vector3 GetMapGalaxyPosition(int galaxyId) => GetMapGalaxyData(galaxyId)?.m_position ?? default;

    /// <inheritdoc cref="GetMapGalaxyPosition(int)"/>
    public Vector3 GetMapGalaxyPosition(int row, int col) =>
        m_mapIdxGalaxyDataDict.GetValueOrDefault((row, col))?.m_position ?? default;

    /// <summary>Adds all galaxies to a list.</summary>
    /// <returns>How many there are.</returns>
    public int GetAllMapGalaxyData(List<LegionMapGalaxyDataBase> outList)
    {
        outList.AddRange(m_mapGalaxyDataDict.Values);
        return m_mapGalaxyDataDict.Count;
    }

    /// <summary>Fills a list with the galaxies that can be seen already.</summary>
    public void GetAllMapGalaxyObjIds(List<int> outList)
    {
        outList.Clear();
        outList.AddRange(m_mapGalaxyObjDict.Keys);
    }

    /// <summary>0 for an unknown galaxy.</summary>
    public int GetGalaxyAreaId(int galaxyId) => GetMapGalaxyData(galaxyId)?.m_areId ?? 0;

    /// <summary>Its name and level, as labels show them; "" for an unknown galaxy.</summary>
    public string GetGalaxyName(int galaxyId)
    {
        if (FindName(galaxyId) is not var (name, level))
        {
            return "";
        }

        var isCapital = LegionEntranceManager.Instance.MapBlockAgent?.IsBlockMainGalaxy(galaxyId) ?? false;
        var prefix = isCapital ? LanguageManager.Instance.GetText(CapitalTextId) : "";
        return LanguageManager.Instance.GetText(NameTextId, prefix, name ?? "", level);
    }

    protected abstract IEnumerable<LegionMapGalaxyDataBase> ReadGalaxies();

    /// <summary>What the kind's own table calls a galaxy; none for an unknown one.</summary>
    protected abstract (string? Name, int Level)? FindName(int galaxyId);

    private void ShowGalaxiesOf(int areaId)
    {
        foreach (var galaxy in Model.GetGalaxiesOf(areaId))
        {
            if (m_mapGalaxyObjDict.ContainsKey(galaxy))
            {
                LegionEntranceManager.Instance.MapLineAgent?.OnGalaxyObjCreateFinish(galaxy);
            }
            else
            {
                creation.Add(galaxy);
            }
        }
    }

    private void ShowGalaxy(int galaxyId)
    {
        if (GetMapGalaxyData(galaxyId) is { } data && data.IsCanShow() && !m_mapGalaxyObjDict.ContainsKey(galaxyId)
            && DungeonResManager.Instance.GetResGOInstanceByRN(
                "Legion_E_Map_Galaxy_Pre", ResPathTypeEnum.LegionEMisc, isFoe: false) is { } root)
        {
            var galaxy = new LegionMapGalaxy(root, data);
            TransformUtil.SetParent(root.Transform, m_rootTran);
            TransformUtil.SetLayer(root.Transform, m_rootGo!.Layer);
            (galaxy.LocalScale, galaxy.Position) = (new Vector3(data.m_modelScale), data.m_position);
            m_mapGalaxyObjDict[galaxyId] = galaxy;
            DEntityManager.Instance.Add(galaxy);
            LegionEntranceManager.Instance.MapLineAgent?.OnGalaxyObjCreateFinish(galaxyId);
        }
    }

    private bool Update(LegionMapGalaxyDataBase galaxy, Stellar? stellar)
    {
        var isChanged = galaxy.UpdateData(stellar);
        if (isChanged)
        {
            m_mapGalaxyObjDict.GetValueOrDefault(galaxy.m_galaxyId)?.UpdateData();
        }

        return isChanged;
    }
}
