using PB;

namespace FleetClient;

/// <summary>Fleets on an inner map and the selected one. Calls for unknown fleets are ignored.</summary>
public sealed partial class DFleetManager : MapRootManager<DFleetManager>
{
    private readonly List<DFleet> m_dFleets = [];
    private readonly Dictionary<int, DFleet> m_dFleetDic = [];

    /// <summary>Entity id of the selected fleet; 0 if none is selected.</summary>
    private int m_selectedEI;

    public override void Update()
    {
        for (var i = 0; i < m_dFleets.Count; i++)
        {
            m_dFleets[i].Update();
        }
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        m_dFleets.ForEach(static fleet => fleet.Destroy());
        m_dFleets.Clear();
        m_dFleetDic.Clear();
        m_waitExplosionDFleet.Clear();
        m_fallingBossBars.Clear();
        m_selectedEI = 0;
        base.Destroy();
    }

    /// <summary>Adds a fleet. Ignored if it is already on the map.</summary>
    public void AddDFleet(DungeonFleet fleetData, bool isPlayDFEnterPerform)
    {
        if (!m_isInit || m_dFleetDic.ContainsKey(fleetData.entityId))
        {
            return;
        }

        var fleet = new DFleet(fleetData);
        if (isPlayDFEnterPerform)
        {
            fleet.PlayEnterPerform();
        }

        m_dFleets.Add(fleet);
        m_dFleetDic.Add(fleet.m_entityId, fleet);
        TransformUtil.SetParent(fleet.RootTran!, m_rootTran);
        TransformUtil.SetLayer(fleet.RootTran!, Define.LayerIntBattle);
        fleet.LocalScale *= fleet.Scale;
        DEntityManager.Instance.Add(fleet);
        fleet.Init();
        MapEvents.FleetAdded.Raise(fleet.m_entityId);
    }

    public void RemoveDFleet(int dFleetEI)
    {
        MapEvents.FleetLeaves.Raise(dFleetEI);
        if (m_dFleetDic.Remove(dFleetEI, out var fleet))
        {
            DEntityManager.Instance.Remove(fleet);
            m_dFleets.Remove(fleet);
            fleet.Destroy();
        }
    }

    public DFleet? GetDFleet(int dFleetEI) => m_dFleetDic.GetValueOrDefault(dFleetEI);

    public void SetIsSelected(int dFleetEI)
    {
        m_selectedEI = dFleetEI;
        foreach (var fleet in m_dFleets)
        {
            fleet.SetIsSelected(fleet.m_entityId == dFleetEI);
        }
    }

    public void SetAllNotSelected() => SetIsSelected(0);

    public bool IsSelected(int dFleetEI) => m_selectedEI != 0 && m_selectedEI == dFleetEI;

    /// <summary>Adds, updates and removes fleets so that they match <see cref="DungeonRDataManager"/>.</summary>
    public void RefreshAll()
    {
        HashSet<int> kept = [];
        foreach (var record in DungeonRDataManager.Instance.GetDungeonFleets())
        {
            if (Renew(record))
            {
                kept.Add(record.entityId);
            }
        }

        for (var i = m_dFleets.Count - 1; i >= 0; i--)
        {
            if (!kept.Contains(m_dFleets[i].m_entityId))
            {
                RemoveDFleet(m_dFleets[i].m_entityId);
            }
        }
    }

    /// <summary>Adds or updates a fleet. Returns false if it was destroyed and isn't on the map.</summary>
    private bool Renew(DungeonFleet record)
    {
        if (GetDFleet(record.entityId) is { } known)
        {
            known.RefreshDungeonFleet(record, isRefreshMoveTask: true);
        }
        else
        {
            record.GetHpAndMaxHp(out var hp, out _);
            if (hp < 1 && record.status != FleetStatus.FIGHT)
            {
                return false;
            }

            AddDFleet(record, isPlayDFEnterPerform: false);
        }

        if (record.status == FleetStatus.FIGHT)
        {
            FightBegin(record.entityId, record.enemyEntityId);
            if (record.showInfo is { } show)
            {
                FightAct(show.endTime, record);
            }
        }

        return true;
    }
}
