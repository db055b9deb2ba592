using PB;

namespace FleetClient.LocalServer;

/// <summary>One galaxy of a war: its inner map, its fortress, and its state on the big map of all galaxies.</summary>
internal sealed class LegionGalaxy : IMapEventHandler
{
    /// <summary>Size of each galaxy's range of entity ids, which are unique within a war.</summary>
    private const int IdsPerGalaxy = 100_000;

    private const int Fortress = 11302;
    private const int Core = 11301;

    private readonly LegionWar war;

    /// <param name="state">Saved state; null if nothing has happened there yet.</param>
    public LegionGalaxy(LegionWar war, LegionGalaxyRow row, MapState? state)
    {
        (this.war, Row) = (war, row);
        Map = new MapSimulation(state ?? Build(row, war.ExtraLevels), this);
        if (MapTables.Template(Map.State.Map.templateId) is null)
        {
            Map.State.Map.templateId = row.Template; // an update has removed the map's scene, without which clients can't open it
        }

        Stronghold = Map.State.Map.elements.Find(static element => element.fortress is not null)!;

        // Saving has turned the shared fleet records into copies. Share them again.
        Stronghold.fortress!.fleets =
            [.. Stronghold.fortress.fleets.Select(fleet => Map.Find(fleet.entityId)?.Record ?? fleet)];
    }

    public LegionGalaxyRow Row { get; }

    public int Id => Row.Id;

    public MapSimulation Map { get; }

    public DungeonMapElement Stronghold { get; }

    public int GateId => Map.State.Gates.First().entityId;

    /// <summary>Whether there are unsaved changes.</summary>
    public bool IsChanged { get; set; }

    /// <summary>Whether anything is happening in the galaxy. Other galaxies don't need updates.</summary>
    public bool IsBusy =>
        Map.State.Fleets.Exists(static fleet => !fleet.IsGuard || fleet.IsFlying || fleet.IsFighting
            || fleet is { IsGarrison: true, IsHurt: true });

    /// <summary>Enemy fleet that has come to recapture the fortress; null if there is none.</summary>
    public MapFleet? Invader => Map.Fleets.FirstOrDefault(static fleet =>
        fleet.Record.npcDefineId == LegionContent.Instance.avengers && !fleet.IsGarrison);

    /// <summary>Legion that owns the fortress; null if none does.</summary>
    public LegionIntro? Owner
    {
        get => new[] { LegionContent.Instance.own, LegionContent.Instance.foe }.FirstOrDefault(legion =>
            legion.id == Stronghold.fortress!.occupyLegionId);
        set
        {
            var fortress = Stronghold.fortress!;
            (fortress.occupyLegionId, fortress.occupyLegionName, fortress.occupyLegionLogo) =
                (value?.id ?? 0, value?.name, value?.logo);
        }
    }

    /// <summary>
    /// State of the galaxy on the big map. If the players own it, "boss" means the fleet that has come to recapture it.
    /// </summary>
    public Stellar CreateStellar()
    {
        var guards = Map.State.Fleets.FindAll(static fleet => fleet is { IsGuard: true, IsGarrison: false });
        var isOwn = Owner == LegionContent.Instance.own;
        var fleets = Map.Fleets.Where(static fleet => !fleet.IsGuard).Select(static fleet => fleet.Id).ToList();
        return new Stellar
        {
            stellarId = Id, unlock = war.IsOpen(Row), templateId = Map.State.Map.templateId, legionIntro = Owner,
            npcAlive = guards.Count > 0, keyNpcAlive = !isOwn && HasGuard(guards, MapSimulation.Keybearer),
            bossAlive = isOwn ? Invader is not null : HasGuard(guards, MapSimulation.Boss),
            fleetCount = fleets.Count, fleetEntityId = fleets,
            remainResources = Map.State.Map.elements.Sum(static element => element.resources.Count),
            totalResources = Map.State.Map.elements.Sum(MapBuilder.CountResources),
        };
    }

    public void OnFleetsChanged(UpdateFleets change)
    {
        IsChanged = true;
        war.SendToGalaxy(this, change);
        if (change.type is MapUpdateType.FIGHT_SHOW_END or MapUpdateType.FORTRESS_DURABILITY_UPDATE
            && change.fleets.Exists(Stronghold.fortress!.fleets.Contains))
        {
            Stronghold.fortress.durability =
                Stronghold.fortress.fleets.Sum(static fleet => fleet.ships.Sum(static ship => ship.hp));
            SendFortress(MapUpdateType.FORTRESS_DURABILITY_UPDATE);
        }
    }

    public void OnMapElementsChanged(UpdateMapElements change)
    {
        IsChanged = true;
        war.SendToGalaxy(this, change);
        if (change.type == MapUpdateType.MAP_REMOVE_RESOURCE)
        {
            war.SendGalaxies(MapUpdateType.BIGMAP_RESOURCE_UPDATE, this);
        }
    }

    public void OnFleetsMet(MapFleet left, MapFleet right) => war.ResolveFight(Map, left, right);

    public void OnFleetDestroyed(MapFleet loser, MapFleet winner) => war.OnFleetDestroyed(this, loser, winner);

    public void OnFleetReturned(MapFleet fleet) => war.OnFleetReturned(this, fleet);

    /// <summary>Starts or stops a fleet's attack on the fortress.</summary>
    public void AttackFortress(MapFleet fleet, bool isStopping)
    {
        if (isStopping)
        {
            Map.StopFortressAttack(fleet);
        }
        else
        {
            Map.AttackFortress(fleet, Stronghold.entityId);
        }
    }

    /// <summary>Makes a legion the owner of the fortress. Null for NPCs without a legion.</summary>
    /// <param name="guards">Element ids of the new garrison.</param>
    public void SetOwner(LegionIntro? legion, params int[] guards)
    {
        Owner = legion;
        var fleets = MapBuilder.CreateGarrison(Map.State, Stronghold, guards, war.ExtraLevels);
        if (fleets.Count > 0)
        {
            OnFleetsChanged(new UpdateFleets
            {
                type = MapUpdateType.FLEET_ADD, fleets = [.. fleets.Select(static fleet => fleet.Record)],
            });
        }

        SendFortress(MapUpdateType.FORTRESS_DURABILITY_UPDATE);
        SendFortress(MapUpdateType.FORTRESS_OCCUPY_LEGION_UPDATE);
    }

    private static bool HasGuard(List<MapFleet> guards, int guardType) =>
        guards.Exists(guard => MapTables.FindElement(guard.Record.npcDefineId)?.tab == guardType);

    private static MapState Build(LegionGalaxyRow row, int extraLevels)
    {
        var state = MapBuilder.Build(row.Template, (row.Id * IdsPerGalaxy) + 1);
        var content = LegionContent.Instance;
        MapBuilder.AddFortress(
            state, row.IsCapital ? Core : Fortress, content.places[row.Template],
            content.garrisons[Math.Min(row.galaxyLevel, content.garrisons.Length) - 1], extraLevels);
        return state;
    }

    private void SendFortress(MapUpdateType type)
    {
        var fortress = Stronghold.fortress!;
        OnMapElementsChanged(new UpdateMapElements
        {
            entityId = Stronghold.entityId, type = type, fortressData = new FortressData
            {
                fortressDurability = fortress.durability, occupyLegionName = fortress.occupyLegionName,
                occupyLegionLogo = fortress.occupyLegionLogo,
            },
        });
    }
}
