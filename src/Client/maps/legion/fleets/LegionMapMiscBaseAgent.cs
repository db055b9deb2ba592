using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Markers above galaxies that contain fleets of the player. The scripts report each changed galaxy, then call
/// <see cref="UpdateFleetFinish"/>.
/// </summary>
public sealed class LegionMapMiscBaseAgent : BaseAgent
{
    private const float MarkerScale = 30f;

    /// <summary>Width of the ship in a marker, in units of <see cref="LegionMapFleet.RootSelect"/>.</summary>
    private const float ShipWidth = 2.8f;

    /// <summary>Tilts the markers back towards the camera, which looks down at the map.</summary>
    private static readonly Vector3 markerUp = new(0f, 1f, 1f);

    private readonly Dictionary<int, LegionMapFleet> m_fleetDict = [];
    private readonly Stack<LegionMapFleet> m_fleetPool = new();
    private readonly SelectionPulse selectionPulse = new(maxScale: 3f, seconds: 0.25f);
    private SceneObject? m_selectGalaxyVFX;

    private static LegionEntranceDataMgr Model => LegionEntranceDataMgr.Instance;

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(LegionMapMiscBaseAgent), parentTran);
            m_isInit = true;
        }
    }

    /// <summary>Removes all markers.</summary>
    public void InitMiscData()
    {
        foreach (var galaxyId in m_fleetDict.Keys.ToArray())
        {
            RemoveFleet(galaxyId);
        }

        HideSelection();
    }

    /// <summary>Updates the marker of a galaxy. Call when fleets of the player have entered or left the galaxy.</summary>
    public void UpdateFleet(int galaxyId)
    {
        if (Model.GetMyFleetCntInGalaxy(galaxyId) < 1)
        {
            RemoveFleet(galaxyId);
        }
        else if (LegionEntranceManager.Instance.MapGalaxyAgent?.GetMapGalaxyData(galaxyId) is { } galaxy)
        {
            if (!m_fleetDict.TryGetValue(galaxyId, out var marker) && (marker = GetOrCreateMarker()) is not null)
            {
                m_fleetDict[galaxyId] = marker;
            }

            marker?.UpdateData(galaxy);
        }
    }

    /// <summary>
    /// Updates the selection marker, and makes the markers of galaxies blink that a fleet is about to leave.
    /// </summary>
    public void UpdateFleetFinish()
    {
        var selectedFleet = Model.GetDungeonFleet(CSharpCallLuaPort.Instance.GetSelectMeFleetEI());
        SelectFleet(selectedFleet?.stellarId ?? 0, isClick: false);
        var playerFleets = new List<DungeonFleet>();
        Model.GetAllMyFleetList(playerFleets);
        foreach (var (galaxyId, marker) in m_fleetDict)
        {
            marker.SetFlesh(playerFleets.Exists(fleet => fleet.stellarId == galaxyId
                && fleet.status is FleetStatus.MOVE or FleetStatus.JUMPING or FleetStatus.BIG_MAP_MOVE));
        }
    }

    /// <summary>Selects the marker of a galaxy. A galaxy without a marker, such as 0, clears the selection.</summary>
    /// <param name="isClick">True if the player tapped the marker: plays an animation and moves the camera there.</param>
    public void SelectFleet(int selectGalaxyId, bool isClick)
    {
        if (!m_fleetDict.TryGetValue(selectGalaxyId, out var marker))
        {
            HideSelection();
        }
        else if (isClick)
        {
            selectionPulse.Play(marker.RootSelect, () => ShowSelection(marker));
            DungeonCameraMgr.Instance.SetFocusPos(marker.RootSelect.Position, isFollowMoveDFleet: false);
        }
        else
        {
            ShowSelection(marker);
        }
    }

    // These do nothing, because the labels of galaxies show flags, bosses and the home galaxy. Kept as part of the script API.
    public void UpdateBornHome(int galaxyId)
    {
    }

    public void OnGalaxyObjCreateFinish(int galaxyId)
    {
    }

    public void AddFlag(int galaxyId)
    {
    }

    public void RemoveFlag(int galaxyId)
    {
    }

    public void AddBoss(int galaxyId)
    {
    }

    public void RemoveBoss(int galaxyId)
    {
    }

    public override void Update()
    {
        foreach (var marker in m_fleetDict.Values)
        {
            marker.Update();
        }
    }

    public override void Destroy()
    {
        selectionPulse.Stop();
        m_fleetDict.Clear();
        m_fleetPool.Clear();
        DestroyRootGO();
        (m_selectGalaxyVFX, m_isInit) = (null, false);
    }

    /// <summary>World position of the left wing tip of a galaxy's marker. Null if the galaxy has no marker.</summary>
    internal Vector3? GetMarkerLeftEdge(int galaxyId) => m_fleetDict.GetValueOrDefault(galaxyId)?.RootSelect is { } ship
        ? ship.Position - new Vector3(ship.LossyScale.X * ShipWidth / 2f, 0f, 0f) : null;

    private void RemoveFleet(int galaxyId)
    {
        if (m_fleetDict.Remove(galaxyId, out var marker))
        {
            marker.Recycle();
            m_fleetPool.Push(marker);
        }
    }

    private LegionMapFleet? GetOrCreateMarker()
    {
        if (m_fleetPool.TryPop(out var pooledMarker))
        {
            return pooledMarker;
        }

        if (DungeonResManager.Instance.GetResGOInstanceByRN(
            "Legion_E_Map_Fleet_Pre", ResPathTypeEnum.LegionEMisc, isFoe: false) is not { } root)
        {
            return null;
        }

        TransformUtil.SetParent(root.Transform, m_rootTran);
        TransformUtil.SetLayer(root.Transform, Define.LayerIntBattle);
        root.Transform.LocalScale = new Vector3(MarkerScale);
        root.GetOrAddComponent<Face2Camera>().SetLookTarget(DungeonCameraMgr.Instance.CameraTransform, markerUp);
        return new LegionMapFleet(root);
    }

    private void ShowSelection(LegionMapFleet marker)
    {
        m_selectGalaxyVFX ??= DungeonResManager.Instance.GetResGOInstanceByRN(
            ResDefine.RN_BattleSPSelect, ResPathTypeEnum.BattleMisc, isFoe: false);
        if (m_selectGalaxyVFX is { } ring)
        {
            TransformUtil.SetParent(ring.Transform, marker.RootSelect);
            TransformUtil.SetLayer(ring.Transform, Define.LayerIntBattle);
            (ring.Transform.LocalScale, ring.Transform.LocalEuler) = (new Vector3(2f), new Vector3(90f, 0f, 0f));
            ring.Active = true;
        }
    }

    private void HideSelection()
    {
        selectionPulse.Stop();
        if (m_selectGalaxyVFX is { } ring)
        {
            TransformUtil.SetParent(ring.Transform, m_rootTran);
            ring.Active = false;
        }
    }
}
