using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Base class of inner maps (dungeons and galaxies) while they are open: creates, updates and selects their objects. Taps
/// are sent to the scripts first, which then decide what is selected.
/// </summary>
public abstract partial class InnerMapManager<T> : BaseManager<T>, IInnerMap where T : InnerMapManager<T>
{
    private DungeonTemplate? m_dungeonTemplate;
    private BaseDEntity? m_selectEntity;
    private SceneObject? m_roadPointEffectGO;

    protected abstract IMapCamera Camera { get; }

    /// <summary>Builds the map from <see cref="DungeonRDataManager"/>.</summary>
    public void Init()
    {
        if (m_isInit)
        {
            return;
        }

        CreateRootGO(typeof(T).Name);
        m_rootGo!.KeepAcrossScenes();
        m_dungeonTemplate =
            DungeonTemplateCategory.Instance?.Get(DungeonRDataManager.Instance.GetDungeonTemplateId());
        InitCommonManagers(m_rootTran!);
        Build();
        (InnerMap.Current, m_isInit) = (this, true);
        OnMapBuilt();
    }

    public override void Update()
    {
        if (m_isInit)
        {
            UpdateManagers();
            ProcessPendingTap();
        }
    }

    public override void LateUpdate()
    {
        if (m_isInit)
        {
            Camera.LateUpdate();
        }
    }

    /// <summary>Destroys the map and its data. Also works if the map was only partly built.</summary>
    public override void Destroy()
    {
        if (m_rootGo is null)
        {
            return;
        }

        DestroyManagers();
        ClearSelect();
        DestroyRootGO();
        (m_isInit, m_selectEntity, m_dungeonTemplate) = (false, null, null);
        InnerMap.Current = InnerMap.Current == this ? null : InnerMap.Current;
    }

    /// <summary>Called when the whole map was built.</summary>
    protected virtual void OnMapBuilt()
    {
    }

    public void RefreshFleetOprState(int fleetId, int fleetOprState) =>
        DFleetManager.Instance.RefreshFleetOprState(fleetId, (FleetOprStateEnum)fleetOprState);

    public FleetOprStateEnum DungeonOprState() =>
        CSharpCallLuaPort.Instance.GetSelectMeFleetEI() is not 0 and var fleetId
            ? DFleetManager.Instance.GetDFleet(fleetId)?.m_fleetOprState ?? FleetOprStateEnum.Normal
            : FleetOprStateEnum.Normal;

    public void RefreshOprState(int oprState) => DungeonRDataManager.Instance.m_oprState = (OprStateEnum)oprState;

    /// <summary>Shows or hides the routes of fleets.</summary>
    public void ShowOrHideDungeonGO(bool isVisible)
    {
        if (m_isInit)
        {
            DMovePathManager.Instance.ShowOrHide(isVisible);
        }
    }

    /// <summary>Shows or hides the marker of a selected point on the ground.</summary>
    public void ShowGroundPointEffect(bool isVisible, Vector3 pos)
    {
        m_selectEntity = null;
        if (isVisible && m_isInit)
        {
            if (!EngineObject.Exists(m_roadPointEffectGO))
            {
                m_roadPointEffectGO = CreateGroundMarker();
            }

            MapEvents.Chosen.Raise(0);
            m_roadPointEffectGO?.Transform.Position = pos;
        }

        if (EngineObject.Exists(m_roadPointEffectGO))
        {
            m_roadPointEffectGO.Active = isVisible;
        }
    }

    /// <summary>Selected entity; null if a point on the ground is selected.</summary>
    public BaseDEntity? GetSelectedEntity() => m_selectEntity;

    /// <summary>Size of an entity; 0 if it is unknown.</summary>
    public float GetEntityScale(int entityId) => DEntityManager.Instance.Get(entityId)?.LocalScale.X ?? 0f;

    /// <summary>Position of an entity; zero if it is unknown.</summary>
    public Vector3 GetEntityPos(int entityId) => DEntityManager.Instance.Get(entityId)?.Position ?? Vector3.Zero;

    /// <summary>Position for panels to the right of an entity.</summary>
    public Vector3 GetEntityRightPos(int entityId) => DEntityManager.Instance.Get(entityId) switch
    {
        null => Vector3.Zero,
        DFleet fleet => fleet.GetRightModelTransform()?.Position ?? fleet.Position,
        var element => element.Position + new Vector3(element.LocalScale.Z * 0.5f, 0f, 0f),
    };

    private static SceneObject? CreateGroundMarker()
    {
        var marker = DungeonResManager.Instance.GetResGOInstanceByRN(
            ResDefine.RN_Dungeon_SelectLight_Pre, ResPathTypeEnum.BattleMisc, isFoe: false);
        if (marker is not null)
        {
            DRoadPointEffectManager.Instance.Add(marker);
            marker.Transform.LocalScale = new Vector3(100f);
            marker.Active = false;
        }

        return marker;
    }
}
