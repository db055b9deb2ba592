using PB;

namespace FleetClient.LocalServer;

// Attacks of the enemy on the players' galaxies. Nobody is attacked while no player is connected.
internal abstract partial class LegionWar
{
    /// <summary>Seconds without a tick after which the game was closed or the computer was in standby.</summary>
    private const int MaxPause = 60;

    /// <summary>Server time of the last tick in seconds; 0 after a restart.</summary>
    private int lastTick;

    /// <summary>Legion that owns the galaxies which the players lose; null if none does.</summary>
    protected virtual LegionIntro? Enemy => null;

    /// <summary>Seconds between two raids. Each is an attack on one galaxy that borders on the enemy's.</summary>
    protected abstract int RaidInterval { get; }

    /// <summary>Whether the enemy attacks a captured galaxy again and again, in addition to the raids.</summary>
    protected virtual bool ShouldRecapture(LegionGalaxy galaxy) => false;

    /// <summary>Whether the enemy only raids this galaxy when no other is left.</summary>
    protected virtual bool IsRaidedLast(LegionGalaxy galaxy) => false;

    /// <summary>Called when the players have lost a fortress.</summary>
    protected abstract void OnFortressLost(LegionGalaxy galaxy);

    /// <summary>Called when it is time for a raid, but the players hold no galaxy.</summary>
    protected virtual void OnAllGalaxiesLost()
    {
    }

    protected static bool IsOwn(LegionGalaxy galaxy) => galaxy.Owner == LegionContent.Instance.own;

    /// <summary>Attacks while players are connected, but not as soon as they return.</summary>
    protected void UpdateAttacks()
    {
        var wasClosed = Second - lastTick > MaxPause;
        lastTick = Second;
        if (!HasPlayers || wasClosed)
        {
            DelayAttacks();
            return;
        }

        ContinueAttacks();
        if (!IsOver && State.RaidTime <= Second)
        {
            State.RaidTime = Second + RaidInterval;
            StartRaid();
        }
    }

    /// <summary>Lets attackers turn back, and starts the time until the next attacks anew.</summary>
    private void DelayAttacks()
    {
        State.RaidTime = Second + RaidInterval;
        foreach (var id in State.Lost.Keys.ToList())
        {
            State.Lost[id] = Second + LegionContent.Instance.avengeTime;
            if (GetOpenGalaxy(id) is { Invader: { IsFighting: false } attacker } attackedGalaxy)
            {
                attackedGalaxy.Map.Remove(attacker, MapUpdateType.FLEET_REMOVE_ON_EXIT);
                SendGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, attackedGalaxy);
                MarkChanged();
            }
        }
    }

    /// <summary>Attacks the weakest galaxy at the border.</summary>
    private void StartRaid()
    {
        if (!Galaxies.Any(IsOwn))
        {
            OnAllGalaxiesLost();
        }
        else if (Galaxies.Where(galaxy => IsOwn(galaxy) && !State.Lost.ContainsKey(galaxy.Id)
                && galaxy.Row.connectGalaxyList.Any(neighbourId => !IsOwn(galaxies[neighbourId])))
            .OrderBy(IsRaidedLast).ThenBy(static galaxy => galaxy.Row.galaxyLevel).FirstOrDefault() is { } target)
        {
            SpawnAvengers(target);
        }
    }

    private void SpawnAvengers(LegionGalaxy galaxy)
    {
        State.Lost[galaxy.Id] = Second + LegionContent.Instance.avengeTime;
        galaxy.Map.Tick(Now);
        galaxy.Map.SpawnGuard(
            LegionContent.Instance.avengers, galaxy.Map.State.Gates.First().pos.ToVector(), galaxy.Stronghold.pos!, ExtraLevels);
        SendGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxy);
        WarnAbsentPlayers(galaxy);
        MarkChanged();
    }

    /// <summary>Lets attackers capture the galaxies that nobody defends, and sends new ones.</summary>
    private void ContinueAttacks()
    {
        foreach (var (id, nextAttackTime) in State.Lost.ToList())
        {
            var galaxy = GetOpenGalaxy(id);
            var invader = galaxy.Invader;
            if (invader is null && !ShouldRecapture(galaxy))
            {
                State.Lost.Remove(id); // the raid has failed
            }
            else if (invader is null && nextAttackTime <= Second)
            {
                SpawnAvengers(galaxy);
            }
            else if (invader is { Record.status: FleetStatus.IDLE } && !galaxy.Map.DefendPost(invader)
                // "time" is that of the next attack
                && Second >= nextAttackTime - LegionContent.Instance.avengeTime + LegionContent.Instance.siegeTime)
            {
                State.Lost.Remove(id);
                galaxy.Map.Remove(invader, MapUpdateType.FLEET_REMOVE_ON_EXIT);
                galaxy.SetOwner(Enemy, LegionContent.Instance.avengers);
                SendGalaxies(MapUpdateType.BIGMAP_FLEET_COUNT_UPDATE, galaxy);
                MarkChanged();
                OnFortressLost(galaxy);
                if (IsOver)
                {
                    return;
                }
            }
        }
    }

    /// <summary>Tells players who take part in the war, but have no map of it open, that a galaxy is under attack.</summary>
    private void WarnAbsentPlayers(LegionGalaxy galaxy)
    {
        foreach (var player in State.Players.Where(player =>
            watchers.GetValueOrDefault(player.AccountId)?.Viewer.Session is null))
        {
            server.Players.Find(player.AccountId)?.Push(
                ProtoIdDefine.LEGION_GVE_FORTRESS_OCCUPY_UPDATE, new S2CLDFortressOccupyUpdate { stellarId = galaxy.Id });
        }
    }
}
