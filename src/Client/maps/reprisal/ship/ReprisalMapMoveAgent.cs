using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// The player's ship on the Reprisal's big map, shown to the left of a galaxy. Created on the player's first click on the
/// map, which is saved per account.
/// </summary>
public sealed partial class ReprisalMapMoveAgent : BaseAgent
{
    private const float OFFSET = 20f;
    private const string PREFAS_REPRISAL_MAP_CLICK_KEY = "REPRISAL_MAP_CLICK";

    private bool hasClickedMap;
    private bool isShipCreationPending;

    /// <summary>Galaxy at which the ship is or from which it started. Default until the ship is created.</summary>
    private ReprisalMapGalaxyLocationData curLocationData;

    /// <summary>Galaxy to which the ship flies. Same as <see cref="curLocationData"/> after arrival.</summary>
    private ReprisalMapGalaxyLocationData targetLocationData;
    private ReprisalMapShip? mapShip;

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    private static DungeonCameraMgr Camera => DungeonCameraMgr.Instance;

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(ReprisalMapMoveAgent), parentTran);
            hasClickedMap = PlayerPrefsUtil.GetIntBindAccount(PREFAS_REPRISAL_MAP_CLICK_KEY) == 1;
            m_isInit = true;
        }
    }

    public override void Update()
    {
        if (isShipCreationPending)
        {
            CreateShip();
        }
        else
        {
            TickMove();
        }
    }

    /// <summary>
    /// Sets the ship's galaxy. The ship is created on the next frame, if the player has ever clicked the map.
    /// </summary>
    public void InitShip(ReprisalMapGalaxyLocationData locationData)
    {
        if (hasClickedMap)
        {
            (curLocationData, targetLocationData, isShipCreationPending) = (locationData, locationData, true);
        }
    }

    /// <summary>Creates the ship at the player's very first click on a galaxy. Call on each click.</summary>
    public void TryFirstClick(int galaxyId)
    {
        if (hasClickedMap)
        {
            return;
        }

        hasClickedMap = true;
        PlayerPrefsUtil.SetIntBindAccount(PREFAS_REPRISAL_MAP_CLICK_KEY, 1);
        if (Model.TryGetGalaxyLocationDataById(galaxyId, out var location))
        {
            InitShip(location);
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            mapShip?.Destroy();
            EngineObject.Destroy(jumpVFX);
            (mapShip, jumpVFX) = (null, null);
            (isShipCreationPending, isMoving, isJumping) = (false, false, false);
            DestroyRootGO();
            m_isInit = false;
        }
    }

    /// <summary>Places the ship next to its galaxy and cancels any movement.</summary>
    private void CreateShip()
    {
        isShipCreationPending = false;
        mapShip ??= CreateInstance(ResDefine.RN_Reprisal_Map_Move_Ship_Pre, ResPathTypeEnum.ReprisalMisc) is { } ship
            ? new ReprisalMapShip(ship)
            : null;
        HideJumpVFX();
        (isMoving, isJumping, currentPosition) = (false, false, GetGalaxyLeftPosition(targetLocationData));
        mapShip?.UpdatePosition(currentPosition);
    }

    private Vector3 GetGalaxyLeftPosition(ReprisalMapGalaxyLocationData galaxy)
    {
        var galaxySize = (ReprisalGalaxyCategory.Instance?.Get(galaxy.m_galaxyId)?.galaxyScale ?? 0) * 0.01f;
        return galaxy.m_position - Vector3.UnitX * ((mapShip?.Size ?? 0f) + galaxySize + OFFSET) * 0.5f;
    }

    private SceneObject? CreateInstance(string prefabName, ResPathTypeEnum resourceType)
    {
        var instance = DungeonResManager.Instance.GetResGOInstanceByRN(prefabName, resourceType, isFoe: false);
        if (instance is not null)
        {
            TransformUtil.SetLayer(instance.Transform, Define.LayerIntBattle);
            TransformUtil.SetParent(instance.Transform, m_rootTran);
        }

        return instance;
    }
}
