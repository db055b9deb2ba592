using PB;

namespace FleetClient.LocalServer;

// Which players get which messages. Each kind of war has its own message types.
internal abstract partial class LegionWar
{
    /// <summary>
    /// Call when the player opens the big map of all galaxies. The caller must then send its complete state.
    /// </summary>
    public void OpenBigMap(Player player)
    {
        var watcher = GetWatcher(player.AccountId);
        (watcher.GalaxyId, watcher.IsOnBigMap, watcher.HasNewGate) = (0, true, false);
        PrepareBigMap(watcher);
        watcher.Viewer.Reset(player, isBuilding: false);
        SendDestroyedFleets(player);
    }

    /// <summary>Call when the player enters a galaxy. The caller must then send its inner map.</summary>
    public LegionGalaxy EnterGalaxy(Player player, int galaxyId)
    {
        var (watcher, galaxy) = (GetWatcher(player.AccountId), GetOpenGalaxy(galaxyId));
        PlayerFleets.UpdatePower(player, GetFleets(player.AccountId));
        watcher.Viewer.OnMapBuilt(); // sends queued events, which also concern the big map
        if (watcher.HasNewGate || watcher.Viewer.Session is null)
        {
            watcher.HasNewGate = false;
            PushBigMap(player); // the only message with the gate, which the inner map's layout needs, and the other fleets
        }

        watcher.Viewer.Reset(player, isBuilding: true);
        (watcher.GalaxyId, watcher.IsOnBigMap) = (galaxyId, false);
        return galaxy;
    }

    /// <summary>Call when the client has built the inner map. Returns the cargo of a map element.</summary>
    public List<DungeonResource> OnMapBuilt(Player player, int galaxyId, int elementId)
    {
        var (watcher, map) = (GetWatcher(player.AccountId), GetOpenGalaxy(galaxyId).Map);
        if (watcher.Viewer.Session is null)
        {
            EnterGalaxy(player, galaxyId); // the server was restarted while the client built the map
        }

        if (watcher.GalaxyId == galaxyId)
        {
            watcher.Viewer.OnMapBuilt();
            if (map.FindLastFight() is { } showInfo)
            {
                var (protoId, body) = CreateFightEndMessage(showInfo);
                watcher.Viewer.Send(protoId, body); // the map's data doesn't say which fight was the latest
            }
        }

        return map.FindElement(elementId)?.resources ?? [];
    }

    /// <summary>The inner map that the player views, updated to the current time; null if there is none.</summary>
    public MapSimulation? FindMap(Player player)
    {
        Tick(GameServer.Now);
        return galaxies.GetValueOrDefault(GetWatcher(player.AccountId).GalaxyId)?.Map;
    }

    /// <summary>Call when the player leaves the inner map.</summary>
    public void LeaveGalaxy(Player player, bool isOnBigMap)
    {
        var watcher = GetWatcher(player.AccountId);
        watcher.Viewer.OnMapBuilt();
        (watcher.GalaxyId, watcher.IsOnBigMap) = (0, isOnBigMap);
        if (!isOnBigMap)
        {
            watcher.Viewer.CloseMap();
        }
    }

    public void SendToGalaxy(LegionGalaxy galaxy, UpdateFleets change)
    {
        SendToGalaxy(galaxy, CreateGalaxyMessage(galaxy.Id, [change], []));
        if (CreateFightMessage(change) is { } message)
        {
            SendToGalaxy(galaxy, message);
        }

        if (change.type is MapUpdateType.MOVE_BEGIN or MapUpdateType.MOVE_END or MapUpdateType.FIGHT_BEGIN
            or MapUpdateType.FIGHT_SHOW_END or MapUpdateType.FLEET_FORTRESS_FIGHT_WAIT
            or MapUpdateType.FLEET_FORTRESS_FIGHT_WAIT_CANCEL)
        {
            change.fleets.ForEach(fleet => SendToOwner(change.type, fleet));
        }
    }

    public void SendToGalaxy(LegionGalaxy galaxy, UpdateMapElements change) =>
        SendToGalaxy(galaxy, CreateGalaxyMessage(galaxy.Id, [], [change]));

    /// <summary>Sends the state of galaxies on the big map to all players who view the war.</summary>
    public void SendGalaxies(MapUpdateType type, params ReadOnlySpan<LegionGalaxy> changedGalaxies)
    {
        var update = new UpdateStellers { type = type };
        foreach (var galaxy in changedGalaxies)
        {
            update.stellars.Add(galaxy.CreateStellar());
        }

        SendToAll(CreateBigMapMessage([update], []));
    }

    /// <summary>The complete big map: all galaxies, and the fleets of all players.</summary>
    protected GalaxyMap CreateGalaxyMap() => new()
    {
        stellars = [.. Galaxies.Select(static galaxy => galaxy.CreateStellar())], bornStellarId = State.BornId,
        fleets = [.. GetAllFleets().Select(static fleet => fleet.Record)],
    };

    protected static List<DungeonFleet> GetFleetRecords(LegionGalaxy galaxy) =>
        [.. galaxy.Map.Fleets.Where(static fleet => !fleet.IsGarrison).Select(static fleet => fleet.Record)];

    /// <summary>Opens areas for the rest of the war.</summary>
    protected void OpenAreas(IEnumerable<int> areas)
    {
        foreach (var area in areas.Except(State.OpenAreas).ToList())
        {
            State.OpenAreas.Add(area);
            foreach (var watcher in watchers.Values)
            {
                watcher.NewAreas.Add(area);
            }
        }
    }

    /// <summary>The open areas, except those whose opening the player hasn't been shown yet.</summary>
    protected List<int> GetKnownAreas(Player player) => [.. State.OpenAreas.Except(GetWatcher(player.AccountId).NewAreas)];

    /// <summary>Called before the player gets the complete big map.</summary>
    protected virtual void PrepareBigMap(LegionWarViewer watcher)
    {
    }

    protected abstract (int ProtoId, byte[] Body) CreateBigMapMessage(List<UpdateStellers> stellars, List<UpdateFleets> fleets);

    protected abstract (int ProtoId, byte[] Body) CreateGalaxyMessage(
        int galaxyId, List<UpdateFleets> fleets, List<UpdateMapElements> elements);

    /// <summary>Additional message for players inside the galaxy after fleets have changed; null for none.</summary>
    protected virtual (int ProtoId, byte[] Body)? CreateFightMessage(UpdateFleets change) => change switch
    {
        { type: MapUpdateType.FIGHT_BEGIN, fleets: [var left, var right] } => CreateFightBeginMessage(left, right),
        { type: MapUpdateType.FIGHT_SHOW_END, fleets: [{ showInfo: { } showInfo }, ..] } => CreateFightEndMessage(showInfo),
        _ => null,
    };

    protected abstract (int ProtoId, byte[] Body) CreateFightEndMessage(FightShowInfo showInfo);

    protected abstract (int ProtoId, byte[] Body) CreateBirthplaceMessage(int galaxyId);

    protected abstract (int ProtoId, byte[] Body) CreateRewardsMessage(int fleetId, List<AwardItem> awards, int contribution);

    /// <summary>Tells a player that somebody else has started the next war.</summary>
    protected abstract void PushBegin(Player player);

    /// <summary>Sends the complete big map.</summary>
    protected abstract void PushBigMap(Player player);

    /// <summary>Sends the inner map of a galaxy.</summary>
    protected abstract void PushGalaxy(Player player, LegionGalaxy galaxy);

    /// <summary>Tells a player that a war is over.</summary>
    /// <param name="reward">Null if the player didn't take part.</param>
    public abstract void PushEnd(Player player, LegionReward? reward);

    /// <summary>The inner maps of both wars use this message for the start of a fight.</summary>
    private static (int ProtoId, byte[] Body) CreateFightBeginMessage(DungeonFleet left, DungeonFleet right) => CreateMessage(
        ProtoIdDefine.LEGION_GVE_FIGHT_BEGIN, new S2CLDFightBegin
        {
            entityId1 = left.entityId, entityId2 = right.entityId, startTime = left.fightStartTime,
        });

    protected static (int ProtoId, byte[] Body) CreateMessage<T>(int protoId, T message) =>
        (protoId, ProtobufNetUtil.Serialize(message));

    /// <summary>
    /// Sends the player's destroyed fleets, which are in no galaxy while they are repaired. The client calculates the
    /// remaining repair time from the time of the defeat.
    /// </summary>
    private void SendDestroyedFleets(Player player)
    {
        var fleets = (FindPlayer(player.AccountId)?.Fallen ?? []).Select(fleet => new DungeonFleet
        {
            roleId = player.AccountId, fleetIndex = fleet.Key, status = FleetStatus.DESTROY,
            fightEndTime = fleet.Value - repairTime,
        }).ToList();
        if (fleets.Count > 0)
        {
            var (protoId, body) = CreateBigMapMessage(
                [], [new UpdateFleets { type = MapUpdateType.BIGMAP_REMOVE_FLEET, fleets = fleets }]);
            player.PushBytes(protoId, body);
        }
    }

    private void SendFleet(MapUpdateType type, DungeonFleet fleet) =>
        SendToAll(CreateBigMapMessage([], [new UpdateFleets { type = type, fleets = { fleet } }]));

    /// <summary>
    /// The big map also shows what the player's own fleets do inside galaxies, so send that to their owner.
    /// </summary>
    private void SendToOwner(MapUpdateType type, DungeonFleet fleet)
    {
        if (watchers.GetValueOrDefault(fleet.roleId) is { IsOnBigMap: true } watcher)
        {
            var (protoId, body) = CreateBigMapMessage([], [new UpdateFleets { type = type, fleets = { fleet } }]);
            watcher.Viewer.Send(protoId, body);
        }
    }

    private void SendToAll((int ProtoId, byte[] Body) message)
    {
        foreach (var watcher in watchers.Values)
        {
            watcher.Viewer.Send(message.ProtoId, message.Body);
        }
    }

    private void SendToGalaxy(LegionGalaxy galaxy, (int ProtoId, byte[] Body) message)
    {
        foreach (var watcher in watchers.Values.Where(watcher => watcher.GalaxyId == galaxy.Id))
        {
            watcher.Viewer.Send(message.ProtoId, message.Body);
        }
    }

    private LegionWarViewer GetWatcher(long accountId)
    {
        if (!watchers.TryGetValue(accountId, out var watcher))
        {
            watchers[accountId] = watcher = new LegionWarViewer(new MapViewer(server, accountId, ResendMaps));
        }

        return watcher;
    }

    /// <summary>Sends everything again to a player who was disconnected.</summary>
    private void ResendMaps(Player player)
    {
        var (galaxyId, isOnBigMap) = (GetWatcher(player.AccountId).GalaxyId, GetWatcher(player.AccountId).IsOnBigMap);
        if (IsOver)
        {
            return;
        }

        OpenBigMap(player);
        PushBigMap(player);
        GetWatcher(player.AccountId).IsOnBigMap = isOnBigMap;
        if (galaxyId != 0)
        {
            PushGalaxy(player, EnterGalaxy(player, galaxyId));
        }
    }

    /// <summary>
    /// Shows newly opened areas to a player who sees the big map. For other players, this waits until they do.
    /// </summary>
    private void ShowNewAreas(LegionWarViewer watcher)
    {
        if (watcher is { IsOnBigMap: true, Viewer.Session.Connection: not null, NewAreas.Count: > 0 })
        {
            var message = CreateBigMapMessage(
                [
                    new UpdateStellers
                    {
                        type = MapUpdateType.BIGMAP_UNLOCK_STELLAR, stellars =
                        [
                            .. Galaxies.Where(galaxy => watcher.NewAreas.Contains(galaxy.Row.areaId))
                                .Select(static galaxy => galaxy.CreateStellar()),
                        ],
                    },
                ],
                []);
            watcher.NewAreas.Clear();
            watcher.Viewer.Send(message.ProtoId, message.Body);
        }
    }
}
