using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// An inner map while it is open, of a dungeon or of a galaxy: builds all that stands and flies there, runs it, and lets
/// scripts choose among it. What the player taps reaches the scripts first; they tell this what was chosen.
/// </summary>
public abstract partial class InnerMapManager<T> : BaseManager<T>, IMapDriver where T : InnerMapManager<T>
{
    private DungeonTemplate? m_dungeonTemplate;
    private BaseDEntity? m_selectEntity;
    private SceneObject? m_roadPointEffectGO;

    protected abstract IMapCamera Camera { get; }

    /// <summary>Builds the map that the run data tells of.</summary>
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

    /// <summary>Ends the map and all that is known of it, also when it was only half built.</summary>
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

    /// <summary>All of the map is there.</summary>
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

    /// <summary>Shows or hides the ways that fleets take.</summary>
    public void ShowOrHideDungeonGO(bool isShow)
    {
        if (m_isInit)
        {
            DMovePathManager.Instance.ShowOrHide(isShow);
        }
    }

    /// <summary>Marks a point of the ground as chosen, or takes the mark away.</summary>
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

    /// <summary>What was chosen last; none after a point of the ground.</summary>
    public BaseDEntity? GetSelectedEntity() => m_selectEntity;

    /// <summary>How large an entity is; 0 for an unknown one.</summary>
    public float GetEntityScale(int entityId) => DEntityManager.Instance.Get(entityId)?.LocalScale.X ?? 0f;

    /// <summary>The middle of the map for an unknown one.</summary>
    public Vector3 GetEntityPos(int entityId) => DEntityManager.Instance.Get(entityId)?.Position ?? Vector3.Zero;

    /// <summary>Where panels stand beside an entity: at the right of it.</summary>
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
