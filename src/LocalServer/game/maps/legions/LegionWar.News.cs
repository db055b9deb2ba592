using PB;

namespace FleetClient.LocalServer;

// Who hears what. The words are those of each kind of war.
internal abstract partial class LegionWar
{
    /// <summary>The player looks at the big map, of which he is to be sent everything now.</summary>
    public void Look(Player player)
    {
        var watcher = Watch(player.AccountId);
        (watcher.GalaxyId, watcher.IsOnBigMap, watcher.IsGateNews) = (0, true, false);
        Renew(watcher);
        watcher.Viewer.Look(player, isBuilding: false);
        TellFallen(player);
    }

    /// <summary>The player goes into a galaxy, whose map he is to be sent now.</summary>
    public LegionGalaxy Enter(Player player, int galaxyId)
    {
        var (watcher, galaxy) = (Watch(player.AccountId), Find(galaxyId));
        watcher.Viewer.Stand(); // what it holds back concerns the big map too
        if (watcher.IsGateNews || watcher.Viewer.Looking is null)
        {
            watcher.IsGateNews = false;
            PushMap(player); // nothing else names the gate, by which the galaxy's map is laid out, and the other fleets
        }

        watcher.Viewer.Look(player, isBuilding: true);
        (watcher.GalaxyId, watcher.IsOnBigMap) = (galaxyId, false);
        return galaxy;
    }

    /// <summary>The player's client has built the inner map, and asks for the goods of an element.</summary>
    public List<DungeonResource> Stand(Player player, int galaxyId, int elementId)
    {
        var (watcher, map) = (Watch(player.AccountId), Find(galaxyId).Map);
        if (watcher.Viewer.Looking is null)
        {
            Enter(player, galaxyId); // the server was opened anew while the client built the map
        }

        if (watcher.GalaxyId == galaxyId)
        {
            watcher.Viewer.Stand();
            if (map.LastFight is { } show)
            {
                var (protoId, body) = SayFightEnd(show);
                watcher.Viewer.Tell(protoId, body); // the map itself doesn't say which fight was the latest
            }
        }

        return map.FindElement(elementId)?.resources ?? [];
    }

    /// <summary>The inner map that the player looks at.</summary>
    public MapRun? FindMap(Player player) => galaxies.GetValueOrDefault(Watch(player.AccountId).GalaxyId)?.Map;

    /// <summary>The player has left the inner map.</summary>
    public void Leave(Player player, bool isOnBigMap)
    {
        var watcher = Watch(player.AccountId);
        watcher.Viewer.Stand();
        (watcher.GalaxyId, watcher.IsOnBigMap) = (0, isOnBigMap);
        if (!isOnBigMap)
        {
            watcher.Viewer.Leave();
        }
    }

    public void TellInside(LegionGalaxy galaxy, UpdateFleets change)
    {
        TellInside(galaxy, Inside(galaxy.Id, [change], []));
        if (Echo(change) is { } news)
        {
            TellInside(galaxy, news);
        }

        if (change.type is MapUpdateType.MOVE_BEGIN or MapUpdateType.MOVE_END or MapUpdateType.FIGHT_BEGIN
            or MapUpdateType.FIGHT_SHOW_END or MapUpdateType.FLEET_FORTRESS_FIGHT_WAIT
            or MapUpdateType.FLEET_FORTRESS_FIGHT_WAIT_CANCEL)
        {
            change.fleets.ForEach(fleet => TellOwner(change.type, fleet));
        }
    }

    public void TellInside(LegionGalaxy galaxy, UpdateMapElements change) =>
        TellInside(galaxy, Inside(galaxy.Id, [], [change]));

    /// <summary>Tells everybody how galaxies look from outside.</summary>
    public void TellGalaxies(MapUpdateType type, params ReadOnlySpan<LegionGalaxy> changed)
    {
        var update = new UpdateStellers { type = type };
        foreach (var galaxy in changed)
        {
            update.stellars.Add(galaxy.Describe());
        }

        TellAll(Outside([update], []));
    }

    /// <summary>What the big map shows: all galaxies, and the fleets of all players.</summary>
    protected GalaxyMap DescribeMap() => new()
    {
        stellars = [.. Galaxies.Select(static galaxy => galaxy.Describe())], bornStellarId = Record.BornId,
        fleets = [.. AllFleets().Select(static fleet => fleet.Record)],
    };

    protected static List<DungeonFleet> DescribeFleets(LegionGalaxy galaxy) =>
        [.. galaxy.Map.Fleets.Where(static fleet => !fleet.IsGarrison).Select(static fleet => fleet.Record)];

    /// <summary>Opens areas for good.</summary>
    protected void OpenAreas(IEnumerable<int> areas)
    {
        foreach (var area in areas.Except(Record.OpenAreas).ToList())
        {
            Record.OpenAreas.Add(area);
            foreach (var watcher in watchers.Values)
            {
                watcher.NewAreas.Add(area);
            }
        }
    }

    /// <summary>The open areas but for those that the player is still to see opening.</summary>
    protected List<int> KnownAreas(Player player) => [.. Record.OpenAreas.Except(Watch(player.AccountId).NewAreas)];

    /// <summary>The player is about to be told of the whole big map.</summary>
    protected virtual void Renew(LegionWatcher watcher)
    {
    }

    protected abstract (int ProtoId, byte[] Body) Outside(List<UpdateStellers> stellars, List<UpdateFleets> fleets);

    protected abstract (int ProtoId, byte[] Body) Inside(
        int galaxyId, List<UpdateFleets> fleets, List<UpdateMapElements> elements);

    /// <summary>What those inside are told besides, after a change to fleets.</summary>
    protected virtual (int ProtoId, byte[] Body)? Echo(UpdateFleets change) => change switch
    {
        { type: MapUpdateType.FIGHT_BEGIN, fleets: [var left, var right] } => SayFight(left, right),
        { type: MapUpdateType.FIGHT_SHOW_END, fleets: [{ showInfo: { } show }, ..] } => SayFightEnd(show),
        _ => null,
    };

    protected abstract (int ProtoId, byte[] Body) SayFightEnd(FightShowInfo show);

    protected abstract (int ProtoId, byte[] Body) SayBirthplace(int galaxyId);

    protected abstract (int ProtoId, byte[] Body) FloatRewards(int fleetId, List<AwardItem> awards, int devote);

    /// <summary>Tells a player that another has begun the next war.</summary>
    protected abstract void PushBegin(Player player);

    /// <summary>Sends all that <see cref="Look"/> promises.</summary>
    protected abstract void PushMap(Player player);

    /// <summary>Sends the inner map of a galaxy.</summary>
    protected abstract void PushGalaxy(Player player, LegionGalaxy galaxy);

    /// <summary>Tells a player that a war is over.</summary>
    /// <param name="pay">None if he wasn't in it.</param>
    public abstract void PushEnd(Player player, LegionPay? pay);

    /// <summary>Inner maps of both wars hear of fights in these words.</summary>
    private static (int ProtoId, byte[] Body) SayFight(DungeonFleet left, DungeonFleet right) => Say(
        ProtoIdDefine.LEGION_GVE_FIGHT_BEGIN, new S2CLDFightBegin
        {
            entityId1 = left.entityId, entityId2 = right.entityId, startTime = left.fightStartTime,
        });

    protected static (int ProtoId, byte[] Body) Say<T>(int protoId, T message) =>
        (protoId, ProtobufNetUtil.Serialize(message));

    /// <summary>
    /// Fleets that are being repaired are in no galaxy. By when they have fallen a player sees how long that takes.
    /// </summary>
    private void TellFallen(Player player)
    {
        var fleets = (FindPlayer(player.AccountId)?.Fallen ?? []).Select(fleet => new DungeonFleet
        {
            roleId = player.AccountId, fleetIndex = fleet.Key, status = FleetStatus.DESTROY,
            fightEndTime = fleet.Value - repairTime,
        }).ToList();
        if (fleets.Count > 0)
        {
            var (protoId, body) = Outside([], [new UpdateFleets { type = MapUpdateType.BIGMAP_REMOVE_FLEET, fleets = fleets }]);
            player.PushBytes(protoId, body);
        }
    }

    private void TellFleet(MapUpdateType type, DungeonFleet fleet) =>
        TellAll(Outside([], [new UpdateFleets { type = type, fleets = { fleet } }]));

    /// <summary>The big map tells what fleets of the player who looks at it do, also inside galaxies.</summary>
    private void TellOwner(MapUpdateType type, DungeonFleet fleet)
    {
        if (watchers.GetValueOrDefault(fleet.roleId) is { IsOnBigMap: true } watcher)
        {
            var (protoId, body) = Outside([], [new UpdateFleets { type = type, fleets = { fleet } }]);
            watcher.Viewer.Tell(protoId, body);
        }
    }

    private void TellAll((int ProtoId, byte[] Body) news)
    {
        foreach (var watcher in watchers.Values)
        {
            watcher.Viewer.Tell(news.ProtoId, news.Body);
        }
    }

    private void TellInside(LegionGalaxy galaxy, (int ProtoId, byte[] Body) news)
    {
        foreach (var watcher in watchers.Values.Where(watcher => watcher.GalaxyId == galaxy.Id))
        {
            watcher.Viewer.Tell(news.ProtoId, news.Body);
        }
    }

    private LegionWatcher Watch(long accountId)
    {
        if (!watchers.TryGetValue(accountId, out var watcher))
        {
            watchers[accountId] = watcher = new LegionWatcher(new MapViewer(server, accountId, CatchUp));
        }

        return watcher;
    }

    /// <summary>Somebody is back who was away for a while.</summary>
    private void CatchUp(Player player)
    {
        var (galaxyId, isOnBigMap) = (Watch(player.AccountId).GalaxyId, Watch(player.AccountId).IsOnBigMap);
        if (IsOver)
        {
            return;
        }

        Look(player);
        PushMap(player);
        Watch(player.AccountId).IsOnBigMap = isOnBigMap;
        if (galaxyId != 0)
        {
            PushGalaxy(player, Enter(player, galaxyId));
        }
    }

    /// <summary>Has areas light up for a player who can see it. They wait for whoever is away.</summary>
    private void ShowNewAreas(LegionWatcher watcher)
    {
        if (watcher is { IsOnBigMap: true, Viewer.Looking.Line: not null, NewAreas.Count: > 0 })
        {
            var news = Outside(
                [
                    new UpdateStellers
                    {
                        type = MapUpdateType.BIGMAP_UNLOCK_STELLAR, stellars =
                        [
                            .. Galaxies.Where(galaxy => watcher.NewAreas.Contains(galaxy.Row.areaId))
                                .Select(static galaxy => galaxy.Describe()),
                        ],
                    },
                ],
                []);
            watcher.NewAreas.Clear();
            watcher.Viewer.Tell(news.ProtoId, news.Body);
        }
    }
}
