using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>The galaxies of the big map. They appear with their area, and are drawn from near and middle distance.</summary>
public abstract partial class LegionMapGalaxyBaseAgent : MapGalaxyAgent<LegionMapGalaxyDataBase, LegionMapGalaxy>
{
    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    /// <summary>That of the root, which changes when all of them are hidden from afar.</summary>
    protected override int Layer => m_rootGo!.Layer;

    /// <summary>Tells the model where all galaxies stand.</summary>
    public override void Init(Transform parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        base.Init(parentTran);
        Model.ClearLEMapData();
        foreach (var galaxy in ReadGalaxies())
        {
            Know(galaxy);
            Model.InitLEMapData(galaxy.m_areId, galaxy.m_locationData);
        }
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

    /// <summary>From far away only areas are drawn.</summary>
    public void UpdateCameraZoom(int step) => m_rootTran?.ShowFromNear(step < 3);

    public override void Destroy()
    {
        base.Destroy();
        (m_selectGalaxyData, m_selectGalaxyVFX) = (null, null);
    }

    /// <summary>Fills a list with the galaxies that can be seen already.</summary>
    public void GetAllMapGalaxyObjIds(List<int> outList) => ListShown(outList);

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

    protected override LegionMapGalaxy? CreateGalaxy(LegionMapGalaxyDataBase data) =>
        data.IsCanShow() && Make("Legion_E_Map_Galaxy_Pre", ResPathTypeEnum.LegionEMisc) is { } root
            ? new LegionMapGalaxy(root, data)
            : null;

    protected override void OnShown(int galaxyId) =>
        LegionEntranceManager.Instance.MapLineAgent?.OnGalaxyObjCreateFinish(galaxyId);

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
                ShowLater(galaxy);
            }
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
