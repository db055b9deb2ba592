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

    private bool isHasClick;
    private bool isCreateShip;

    /// <summary>Galaxy at which the ship is or from which it started. Default until the ship is created.</summary>
    private ReprisalMapGalaxyLocationData curLocationData;

    /// <summary>Galaxy to which the ship flies. Same as <see cref="curLocationData"/> after arrival.</summary>
    private ReprisalMapGalaxyLocationData targetLocationData;
    private ReprisalMapShip? moveShip;

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    private static DungeonCameraMgr Camera => DungeonCameraMgr.Instance;

    public void Init(Transform parentTran)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(ReprisalMapMoveAgent), parentTran);
            isHasClick = PlayerPrefsUtil.GetIntBindAccount(PREFAS_REPRISAL_MAP_CLICK_KEY) == 1;
            m_isInit = true;
        }
    }

    public override void Update()
    {
        if (isCreateShip)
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
        if (isHasClick)
        {
            (curLocationData, targetLocationData, isCreateShip) = (locationData, locationData, true);
        }
    }

    /// <summary>Creates the ship at the player's very first click on a galaxy. Call on each click.</summary>
    public void TryFirstClick(int galaxyId)
    {
        if (isHasClick)
        {
            return;
        }

        isHasClick = true;
        PlayerPrefsUtil.SetIntBindAccount(PREFAS_REPRISAL_MAP_CLICK_KEY, 1);
        if (Model.TryGetGalaxyLocationDataById(galaxyId, out var place))
        {
            InitShip(place);
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            moveShip?.Destroy();
            EngineObject.Destroy(jumpVFX);
            (moveShip, jumpVFX) = (null, null);
            (isCreateShip, isMoving, isJumping) = (false, false, false);
            DestroyRootGO();
            m_isInit = false;
        }
    }

    /// <summary>Places the ship next to its galaxy and cancels any movement.</summary>
    private void CreateShip()
    {
        isCreateShip = false;
        moveShip ??= Make(ResDefine.RN_Reprisal_Map_Move_Ship_Pre, ResPathTypeEnum.ReprisalMisc) is { } ship
            ? new ReprisalMapShip(ship)
            : null;
        HideJumpVFX();
        (isMoving, isJumping, nowPosition) = (false, false, GetGalaxyLeftPosition(targetLocationData));
        moveShip?.UpdatePosition(nowPosition);
    }

    private Vector3 GetGalaxyLeftPosition(ReprisalMapGalaxyLocationData galaxy)
    {
        var size = (ReprisalGalaxyCategory.Instance?.Get(galaxy.m_galaxyId)?.galaxyScale ?? 0) * 0.01f;
        return galaxy.m_position - Vector3.UnitX * ((moveShip?.Size ?? 0f) + size + OFFSET) * 0.5f;
    }

    private SceneObject? Make(string template, ResPathTypeEnum kind)
    {
        var made = DungeonResManager.Instance.GetResGOInstanceByRN(template, kind, isFoe: false);
        if (made is not null)
        {
            TransformUtil.SetLayer(made.Transform, Define.LayerIntBattle);
            TransformUtil.SetParent(made.Transform, m_rootTran);
        }

        return made;
    }
}
