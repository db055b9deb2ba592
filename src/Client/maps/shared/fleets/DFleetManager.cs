using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>The fleets on an inner map, and which of them is selected. What is told of an unknown one changes nothing.</summary>
public sealed class DFleetManager : BaseManager<DFleetManager>
{
    public void Init(Transform rootTran)
    {
    }

    /// <summary>Adds a fleet that isn't there yet.</summary>
    public void AddDFleet(DungeonFleet fleetData, bool isPlayDFEnterPerform)
    {
    }

    public void RemoveDFleet(int dFleetEI)
    {
    }

    public DFleet? GetDFleet(int dFleetEI) => null;

    public bool TryGetDFleet(int dFleetEI, out DFleet? fleet) => (fleet = GetDFleet(dFleetEI)) is not null;

    public void SetIsSelected(int dFleetEI)
    {
    }

    public void SetAllNotSelected()
    {
    }

    public bool IsSelected(int dFleetEI) => false;

    public void ShowOrHideAllDFleets(bool isShow)
    {
    }

    /// <summary>Makes the fleets those of the run data again.</summary>
    public void RefreshAll()
    {
    }

    public void AddWaitExplosionFleetId(int fleetId)
    {
    }

    public void OnReprisalBossHPTweenCompelet(int fleetId)
    {
    }

    public void FightBegin(int dFleetEI, int targetDFEI)
    {
    }

    public void FightAct(int endTime, DungeonFleet fleetData)
    {
    }

    public void FightEnd(int dFleetEI)
    {
    }

    public void BeginTeleprot(DungeonFleet fleetData)
    {
    }

    public void RefreshBuff(DungeonFleet fleetData)
    {
    }

    public void ExplosionDFleet(int dFleetEI)
    {
    }

    public void ExplosionSp(DungeonFleet fleetData)
    {
    }

    public void Transitions(int dFleetEI)
    {
    }

    public void RefreshFleetOprState(int dFleetEI, FleetOprStateEnum fleetOprState)
    {
    }

    public void RefreshDungeonFleet(DungeonFleet fleetData, MapUpdateType updateType)
    {
    }
}
