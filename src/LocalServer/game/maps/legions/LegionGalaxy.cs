using PB;

namespace FleetClient.LocalServer;

/// <summary>One galaxy of a war: its inner map, its fortress, and what the big map shows of it.</summary>
internal sealed class LegionGalaxy : IMapNews
{
    /// <summary>No two maps of a war use the same numbers for what is there.</summary>
    private const int IdsOfAGalaxy = 100_000;

    private const int Fortress = 11302;
    private const int Core = 11301;

    private readonly LegionWar war;

    /// <param name="state">As it was kept; none for one that nobody has touched.</param>
    public LegionGalaxy(LegionWar war, LegionGalaxyRow row, MapState? state)
    {
        (this.war, Row) = (war, row);
        Map = new MapRun(state ?? Build(row), this);
        Stronghold = Map.State.Map.elements.Find(static element => element.fortress is not null)!;

        // One record again for each fleet, after it was written down in two places.
        Stronghold.fortress!.fleets =
            [.. Stronghold.fortress.fleets.Select(fleet => Map.Find(fleet.entityId)?.Record ?? fleet)];
    }

    public LegionGalaxyRow Row { get; }

    public int Id => Row.Id;

    public MapRun Map { get; }

    public DungeonMapElement Stronghold { get; }

    public int GateId => Map.State.Gates.First().entityId;

    /// <summary>Whether there is something to write down.</summary>
    public bool IsChanged { get; set; }

    /// <summary>Whether anything goes on there. All other galaxies need no time.</summary>
    public bool IsBusy =>
        Map.State.Fleets.Exists(static fleet => !fleet.IsGuard || fleet.IsFlying || fleet.IsFighting
            || fleet is { IsGarrison: true, IsHurt: true });

    /// <summary>The fleet that wants the fortress back, if one has come.</summary>
    public MapFleet? Invader => Map.Fleets.FirstOrDefault(static fleet =>
        fleet.Record.npcDefineId == LegionContent.Of.avengers && !fleet.IsGarrison);

    /// <summary>The legion that holds the fortress, if one does.</summary>
    public LegionIntro? Owner
    {
        get => new[] { LegionContent.Of.own, LegionContent.Of.foe }.FirstOrDefault(legion =>
            legion.id == Stronghold.fortress!.occupyLegionId);
        set
        {
            var fortress = Stronghold.fortress!;
            (fortress.occupyLegionId, fortress.occupyLegionName, fortress.occupyLegionLogo) =
                (value?.id ?? 0, value?.name, value?.logo);
        }
    }

    /// <summary>
    /// What the big map shows. In a galaxy of the players only those guards count who have come to take it back.
    /// </summary>
    public Stellar Describe()
    {
        var guards = Map.State.Fleets.FindAll(static fleet => fleet is { IsGuard: true, IsGarrison: false });
        var isOwn = Owner == LegionContent.Of.own;
        var fleets = Map.Fleets.Where(static fleet => !fleet.IsGuard).Select(static fleet => fleet.Id).ToList();
        return new Stellar
        {
            stellarId = Id, unlock = war.IsOpen(Row), templateId = Map.State.Map.templateId, legionIntro = Owner,
            npcAlive = guards.Count > 0, keyNpcAlive = !isOwn && HasGuard(guards, MapRun.Keybearer),
            bossAlive = isOwn ? Invader is not null : HasGuard(guards, MapRun.Boss),
            fleetCount = fleets.Count, fleetEntityId = fleets,
            remainResources = Map.State.Map.elements.Sum(static element => element.resources.Count),
            totalResources = Map.State.Map.elements.Sum(MapBuilder.CountPieces),
        };
    }

    public void Tell(UpdateFleets change)
    {
        IsChanged = true;
        war.TellInside(this, change);
        if (change.type is MapUpdateType.FIGHT_SHOW_END or MapUpdateType.FORTRESS_DURABILITY_UPDATE
            && change.fleets.Exists(Stronghold.fortress!.fleets.Contains))
        {
            Stronghold.fortress.durability =
                Stronghold.fortress.fleets.Sum(static fleet => fleet.ships.Sum(static ship => ship.hp));
            TellFortress(MapUpdateType.FORTRESS_DURABILITY_UPDATE);
        }
    }

    public void Tell(UpdateMapElements change)
    {
        IsChanged = true;
        war.TellInside(this, change);
        if (change.type == MapUpdateType.MAP_REMOVE_RESOURCE)
        {
            war.TellGalaxies(MapUpdateType.BIGMAP_RESOURCE_UPDATE, this);
        }
    }

    public void Fight(MapFleet left, MapFleet right) => war.Fight(Map, left, right);

    public void Lose(MapFleet loser, MapFleet? winner) => war.Lose(this, loser, winner);

    public void Return(MapFleet fleet) => war.Return(this, fleet);

    /// <summary>Sends a fleet against the fortress, or has it stop.</summary>
    public void Storm(MapFleet fleet, bool isStop)
    {
        if (isStop)
        {
            Map.StopStorm(fleet);
        }
        else
        {
            Map.Storm(fleet, Stronghold.entityId);
        }
    }

    /// <summary>A legion takes the fortress.</summary>
    /// <param name="guards">Whom it leaves there.</param>
    public void Take(LegionIntro legion, params int[] guards)
    {
        Owner = legion;
        var fleets = MapBuilder.Garrison(Map.State, Stronghold, guards);
        if (fleets.Count > 0)
        {
            Tell(new UpdateFleets { type = MapUpdateType.FLEET_ADD, fleets = [.. fleets.Select(static fleet => fleet.Record)] });
        }

        TellFortress(MapUpdateType.FORTRESS_DURABILITY_UPDATE);
        TellFortress(MapUpdateType.FORTRESS_OCCUPY_LEGION_UPDATE);
    }

    private static bool HasGuard(List<MapFleet> guards, int tab) =>
        guards.Exists(guard => MapTables.Element(guard.Record.npcDefineId)?.tab == tab);

    private static MapState Build(LegionGalaxyRow row)
    {
        var state = MapBuilder.Build(row.Template, (row.Id * IdsOfAGalaxy) + 1);
        var content = LegionContent.Of;
        MapBuilder.AddFortress(
            state, row.IsCapital ? Core : Fortress, content.places[row.Template],
            content.garrisons[Math.Min(row.galaxyLevel, content.garrisons.Length) - 1]);
        return state;
    }

    private void TellFortress(MapUpdateType type)
    {
        var fortress = Stronghold.fortress!;
        Tell(new UpdateMapElements
        {
            entityId = Stronghold.entityId, type = type, fortressData = new FortressData
            {
                fortressDurability = fortress.durability, occupyLegionName = fortress.occupyLegionName,
                occupyLegionLogo = fortress.occupyLegionLogo,
            },
        });
    }
}
