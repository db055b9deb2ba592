using PB;

namespace FleetClient;

// Passes server updates on to single fleets.
public sealed partial class DFleetManager
{
    private readonly HashSet<int> m_waitExplosionDFleet = [];
    private readonly HashSet<int> m_fallingBossBars = [];

    public void RefreshDungeonFleet(DungeonFleet fleetData, MapUpdateType updateType)
    {
        if (GetDFleet(fleetData.entityId) is { } fleet)
        {
            fleet.UpdateLevel(fleetData.level);
            fleet.RefreshDungeonFleet(fleetData, updateType != MapUpdateType.FIGHT_SHOW_END);
            MapEvents.FleetUpdated.Raise(fleet.m_entityId);
        }
    }

    public void FightBegin(int fleetId, int targetFleetId) => GetDFleet(fleetId)?.FightBegin(targetFleetId);

    /// <summary>Lets a fleet lose hit points gradually, from those before the fight to those in its new data.</summary>
    /// <param name="endTime">Server time in seconds at which the fight ends.</param>
    public void FightAct(int endTime, DungeonFleet fleetData)
    {
        if (GetDFleet(fleetData.entityId) is not { } fleet)
        {
            return;
        }

        fleetData.GetHpAndMaxHp(out var endHP, out _);
        var hasChanged = false;
        foreach (var ship in fleetData.showInfo?.shipsBeforeFight ?? [])
        {
            hasChanged |= fleet.IsShipInFleet(ship.entityId, ship.hp);
        }

        if (hasChanged)
        {
            fleet.m_dfHPComp.RefreshFleetHP();
        }

        fleet.m_dfHPComp.PlayHpAct(endTime, endHP);
    }

    public void FightEnd(int fleetId) => GetDFleet(fleetId)?.FightEnd();

    public void BeginTeleprot(DungeonFleet fleetData) =>
        GetDFleet(fleetData.entityId)?.RefreshTeleprotFleetData(fleetData);

    public void RefreshBuff(DungeonFleet fleetData) => GetDFleet(fleetData.entityId)?.BuffChange(fleetData.buffs);

    /// <inheritdoc cref="DFleet.Explosion()"/>
    public void ExplosionDFleet(int fleetId) => GetDFleet(fleetId)?.Explosion();

    /// <summary>Explodes all ships without hit points.</summary>
    public void ExplosionSp(DungeonFleet fleetData)
    {
        foreach (var ship in fleetData.ships)
        {
            if (ship.hp < 1)
            {
                GetDFleet(fleetData.entityId)?.Explosion(ship.entityId);
            }
        }
    }

    /// <inheritdoc cref="DFleet.Transitions"/>
    public void Transitions(int fleetId) => GetDFleet(fleetId)?.Transitions();

    public void RefreshFleetOprState(int fleetId, FleetOprStateEnum fleetOprState) =>
        GetDFleet(fleetId)?.RefreshFleetOprState(fleetOprState);

    /// <summary>Explodes a destroyed boss as soon as its health bar has reached zero.</summary>
    public void AddWaitExplosionFleetId(int fleetId)
    {
        m_waitExplosionDFleet.Add(fleetId);
        if (!m_fallingBossBars.Contains(fleetId))
        {
            OnReprisalBossHPTweenCompelet(fleetId);
        }
    }

    /// <summary>Delays the explosion of a boss while its health bar falls. Call when the bar starts to fall.</summary>
    public void OnReprisalBossHPTweenBegin(int fleetId) => m_fallingBossBars.Add(fleetId);

    /// <summary>
    /// Explodes a boss that was waiting for its health bar. Call when the bar has stopped falling or was removed.
    /// </summary>
    public void OnReprisalBossHPTweenCompelet(int fleetId)
    {
        m_fallingBossBars.Remove(fleetId);
        if (m_waitExplosionDFleet.Remove(fleetId))
        {
            FightEnd(fleetId);
            ExplosionDFleet(fleetId);
        }
    }
}
