/*
 * Keeps the fleets of an inner map in a list, which sets the order of updates, and in a dictionary
 * for lookup by entity id. Adding, removing and clearing must change both together. RefreshAll
 * matches them to the current data: AddOrUpdateFleet handles each fleet's data and resumes a
 * running fight, then fleets without data are removed through RemoveDFleet.
 */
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
        // Uses an index because a fleet may remove itself during its update, for example when its
        // explosion ends, and a foreach would then throw. The fleet that moves into the freed slot
        // waits until the next frame.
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
        // Also scales the tap collider, whose radius allows for this: at scale 0.5 it is 200 and
        // covers 100 units, at scale 2 it is 100 and covers 200.
        fleet.LocalScale *= fleet.Scale;
        DEntityManager.Instance.Add(fleet);
        // Comes after both registrations, since Init may pass the fleet to other managers. The
        // event follows last, so its handlers find a fleet that is already placed.
        fleet.Init();
        MapEvents.FleetAdded.Raise(fleet.m_entityId);
    }

    public void RemoveDFleet(int fleetId)
    {
        // Raised before the lookup, so handlers can still get the fleet, but also for ids that
        // aren't on the map.
        MapEvents.FleetRemoving.Raise(fleetId);
        if (m_dFleetDic.Remove(fleetId, out var fleet))
        {
            DEntityManager.Instance.Remove(fleet);
            m_dFleets.Remove(fleet);
            fleet.Destroy();
        }
    }

    public DFleet? GetDFleet(int fleetId) => m_dFleetDic.GetValueOrDefault(fleetId);

    public void SetIsSelected(int fleetId)
    {
        m_selectedEI = fleetId;
        foreach (var fleet in m_dFleets)
        {
            fleet.SetIsSelected(fleet.m_entityId == fleetId);
        }
    }

    public void SetAllNotSelected() => SetIsSelected(0);

    /// <summary>
    /// Without the check for 0, id 0 would count as selected while nothing is.
    /// </summary>
    public bool IsSelected(int fleetId) => m_selectedEI != 0 && m_selectedEI == fleetId;

    /// <summary>Adds, updates and removes fleets so that they match <see cref="DungeonRDataManager"/>.</summary>
    public void RefreshAll()
    {
        HashSet<int> updatedFleetIds = [];
        foreach (var fleetData in DungeonRDataManager.Instance.GetDungeonFleets())
        {
            if (AddOrUpdateFleet(fleetData))
            {
                updatedFleetIds.Add(fleetData.entityId);
            }
        }

        // Runs backwards because RemoveDFleet shortens the list.
        for (var i = m_dFleets.Count - 1; i >= 0; i--)
        {
            if (!updatedFleetIds.Contains(m_dFleets[i].m_entityId))
            {
                RemoveDFleet(m_dFleets[i].m_entityId);
            }
        }
    }

    /// <summary>Adds or updates a fleet. Returns false if it was destroyed and isn't on the map.</summary>
    private bool AddOrUpdateFleet(DungeonFleet fleetData)
    {
        if (GetDFleet(fleetData.entityId) is { } fleet)
        {
            fleet.RefreshDungeonFleet(fleetData, isRefreshMoveTask: true);
        }
        else
        {
            fleetData.GetHpAndMaxHp(out var hp, out _);
            // A fleet with no hit points left is still added while it fights, so that the fight
            // can be shown.
            if (hp < 1 && fleetData.status != FleetStatus.FIGHT)
            {
                return false;
            }

            AddDFleet(fleetData, isPlayDFEnterPerform: false);
        }

        if (fleetData.status == FleetStatus.FIGHT)
        {
            FightBegin(fleetData.entityId, fleetData.enemyEntityId);
            if (fleetData.showInfo is { } showInfo)
            {
                // FightAct sums up the final hit points before it restores those from before the
                // fight. With 100 before and 30 in the data, the bar falls from 100 to 30.
                FightAct(showInfo.endTime, fleetData);
            }
        }

        return true;
    }
}
