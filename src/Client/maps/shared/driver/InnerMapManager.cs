using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Base class of inner maps (dungeons and galaxies) while they are open: creates, updates and selects their objects. Taps
/// are sent to the scripts first, which then decide what is selected.
/// </summary>
public abstract partial class InnerMapManager<T> : BaseManager<T>, IMapDriver where T : InnerMapManager<T>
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
        InitManagers(m_rootTran!);
        Build();
        (MapDriver.Current, m_isInit) = (this, true);
        OnBuilt();
    }

    public override void Update()
    {
        if (m_isInit)
        {
            UpdateManagers();
            ResolveTap();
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

        EndManagers();
        ClearSelect();
        DestroyRootGO();
        (m_isInit, m_selectEntity, m_dungeonTemplate) = (false, null, null);
        MapDriver.Current = MapDriver.Current == this ? null : MapDriver.Current;
    }

    /// <summary>Called when the whole map was built.</summary>
    protected virtual void OnBuilt()
    {
    }

    public void RefreshFleetOprState(int dFleetEI, int fleetOprState) =>
        DFleetManager.Instance.RefreshFleetOprState(dFleetEI, (FleetOprStateEnum)fleetOprState);

    public FleetOprStateEnum DungeonOprState() =>
        CSharpCallLuaPort.Instance.GetSelectMeFleetEI() is not 0 and var fleet
            ? DFleetManager.Instance.GetDFleet(fleet)?.m_fleetOprState ?? FleetOprStateEnum.Normal
            : FleetOprStateEnum.Normal;

    public void RefreshOprState(int oprState) => DungeonRDataManager.Instance.m_oprState = (OprStateEnum)oprState;

    /// <summary>Shows or hides the routes of fleets.</summary>
    public void ShowOrHideDungeonGO(bool isShow)
    {
        if (m_isInit)
        {
            DMovePathManager.Instance.ShowOrHide(isShow);
        }
    }

    /// <summary>Shows or hides the marker of a selected point on the ground.</summary>
    public void ShowGroundPointEffect(bool isShow, Vector3 pos)
    {
        m_selectEntity = null;
        if (isShow && m_isInit)
        {
            if (!EngineObject.Exists(m_roadPointEffectGO))
            {
                m_roadPointEffectGO = MakeGroundMark();
            }

            MapEvents.Chosen.Raise(0);
            m_roadPointEffectGO?.Transform.Position = pos;
        }

        if (EngineObject.Exists(m_roadPointEffectGO))
        {
            m_roadPointEffectGO.Active = isShow;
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

    private static SceneObject? MakeGroundMark()
    {
        var mark = DungeonResManager.Instance.GetResGOInstanceByRN(
            ResDefine.RN_Dungeon_SelectLight_Pre, ResPathTypeEnum.BattleMisc, isFoe: false);
        if (mark is not null)
        {
            DRoadPointEffectManager.Instance.Add(mark);
            mark.Transform.LocalScale = new Vector3(100f);
            mark.Active = false;
        }

        return mark;
    }
}
