using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Galaxies of the big map. They appear together with their area and are hidden when the camera is far away.
/// </summary>
public abstract class LegionMapGalaxyBaseAgent : MapGalaxyAgent<LegionMapGalaxyDataBase, LegionMapGalaxy>
{
    private const int CapitalTextId = 103800;
    private const int NameTextId = 103801;

    private LegionMapGalaxyDataBase? m_selectGalaxyData;
    private SceneObject? m_selectGalaxyVFX;

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    /// <summary>The root's layer: it changes when all galaxies are hidden, and new ones must be hidden too.</summary>
    protected override int Layer => m_rootGo!.Layer;

    /// <summary>
    /// Creates the data of all galaxies and registers their positions in <see cref="LegionEntranceDataMgr"/>.
    /// </summary>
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
            AddGalaxyData(galaxy);
            Model.InitLEMapData(galaxy.m_areId, galaxy.m_locationData);
        }
    }

    /// <summary>Updates all galaxies from the server's data.</summary>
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

    /// <summary>Queues the galaxies of an area. Call when the object of the area was created.</summary>
    public void OnBlockCreated(int areaId) => ShowGalaxiesOf(areaId);

    /// <summary>
    /// Queues the galaxies of an area that was unlocked. Also adds the roads of galaxies that were already visible.
    /// </summary>
    public void OnBlockUpdate(int areaId)
    {
        if (Model.IsBlockUnlock(areaId))
        {
            ShowGalaxiesOf(areaId);
        }
    }

    /// <summary>Hides the galaxies at zoom step 3, where only areas are drawn.</summary>
    public void UpdateCameraZoom(int zoomStep) => m_rootTran?.SetVisibleByLayer(zoomStep < 3);

    public override void Destroy()
    {
        base.Destroy();
        (m_selectGalaxyData, m_selectGalaxyVFX) = (null, null);
    }

    /// <inheritdoc cref="MapGalaxyAgent{TData, TGalaxy}.FillShownGalaxyIds"/>
    public List<int> GetAllMapGalaxyObjIds(List<int>? outList) => FillShownGalaxyIds(outList);

    /// <summary>Id of the area that contains a galaxy; 0 if the galaxy is unknown.</summary>
    public int GetGalaxyAreaId(int galaxyId) => GetMapGalaxyData(galaxyId)?.m_areId ?? 0;

    /// <summary>Name and level as shown on labels; "" if the galaxy is unknown.</summary>
    public string GetGalaxyName(int galaxyId)
    {
        if (FindNameAndLevel(galaxyId) is not var (name, level))
        {
            return "";
        }

        var isCapital = LegionEntranceManager.Instance.MapBlockAgent?.IsBlockMainGalaxy(galaxyId) ?? false;
        var prefix = isCapital ? LanguageManager.Instance.GetText(CapitalTextId) : "";
        return LanguageManager.Instance.GetText(NameTextId, prefix, name ?? "", level);
    }

    /// <summary>Id of the selected galaxy; 0 if none is selected.</summary>
    public int GetSelectGalaxyId() => m_selectGalaxyData?.m_galaxyId ?? 0;

    /// <summary>Marks a galaxy and moves the camera there. Null clears the selection.</summary>
    public void SelectGalaxy(LegionMapGalaxyDataBase? galaxyData)
    {
        if (galaxyData == m_selectGalaxyData)
        {
            return;
        }

        m_selectGalaxyData = galaxyData;
        m_selectGalaxyVFX?.Active = galaxyData is not null;
        if (galaxyData is not null)
        {
            DungeonCameraMgr.Instance.SetFocusPos(galaxyData.m_position, isFollowMoveDFleet: false);
            ShowSelection(galaxyData);
        }

        LegionEntranceManager.Instance.MapPathAgent?.SelectGalaxy(GetSelectGalaxyId());
    }

    /// <summary>Selects a galaxy by id. An unknown id clears the selection.</summary>
    public void SelectGalaxy(int galaxyId) => SelectGalaxy(GetMapGalaxyData(galaxyId));

    protected abstract IEnumerable<LegionMapGalaxyDataBase> ReadGalaxies();

    /// <summary>Reads name and level from the table of the war type. Null if the galaxy is unknown.</summary>
    protected abstract (string? Name, int Level)? FindNameAndLevel(int galaxyId);

    protected override LegionMapGalaxy? CreateGalaxy(LegionMapGalaxyDataBase data) =>
        data.IsCanShow() && CreateInstance("Legion_E_Map_Galaxy_Pre", ResPathTypeEnum.LegionEMisc) is { } root
            ? new LegionMapGalaxy(root, data)
            : null;

    protected override void OnGalaxyCreated(int galaxyId) =>
        LegionEntranceManager.Instance.MapLineAgent?.OnGalaxyObjCreateFinish(galaxyId);

    private void ShowGalaxiesOf(int areaId)
    {
        foreach (var galaxyId in Model.GetGalaxiesOf(areaId))
        {
            if (m_mapGalaxyObjDict.ContainsKey(galaxyId))
            {
                LegionEntranceManager.Instance.MapLineAgent?.OnGalaxyObjCreateFinish(galaxyId);
            }
            else
            {
                QueueCreation(galaxyId);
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

    private void ShowSelection(LegionMapGalaxyDataBase galaxy)
    {
        if (m_selectGalaxyVFX is null)
        {
            m_selectGalaxyVFX = DungeonResManager.Instance.GetResGOInstanceByRN(
                ResDefine.RN_BattleSPSelect, ResPathTypeEnum.BattleMisc, isFoe: false);
            if (m_selectGalaxyVFX is null)
            {
                return;
            }

            TransformUtil.SetParent(m_selectGalaxyVFX.Transform, m_rootTran);
            TransformUtil.SetLayer(m_selectGalaxyVFX.Transform, m_rootGo!.Layer);
        }

        m_selectGalaxyVFX.Transform.Position = galaxy.m_position;
        m_selectGalaxyVFX.Transform.LocalScale = new Vector3(2f * galaxy.m_modelScale);
    }
}
