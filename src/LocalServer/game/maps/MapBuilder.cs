using PB;

namespace FleetClient.LocalServer;

/// <summary>Creates inner maps from their templates: gates, planets, markets and NPC guards.</summary>
public static class MapBuilder
{
    /// <summary>Maximum number of cargo pieces on a planet, because more don't fit below its label.</summary>
    private const int MaxResources = 10;

    /// <summary>With so many more levels, a guard's ships are a match for players of twice the level.</summary>
    private const int ShipLevelsPerDoubling = 40;

    /// <param name="firstId">First entity id. Maps that belong together must not share ids.</param>
    /// <param name="isCampaign">In a campaign, bosses are map elements and visible from the start.</param>
    public static MapState Build(int templateId, int firstId = 1, bool isCampaign = false)
    {
        var row = MapTables.Template(templateId) ?? throw new RequestRejectedException("没有这张星图。");
        var state = new MapState
        {
            Map = new DungeonMap { templateId = templateId, length = row.length, width = row.width },
            Radius = row.circleBorderLine / 2,
            LastId = firstId - 1,
        };
        foreach (var spawn in row.entranceList.Concat(row.resourcesList))
        {
            AddElement(state, spawn);
        }

        foreach (var spawn in row.enemyList)
        {
            AddGuard(state, spawn, isCampaign);
        }

        return state;
    }

    /// <summary>Number of cargo pieces that an element had at the start.</summary>
    public static int CountResources(DungeonMapElement element) =>
        MapTables.FindElement(element.defineId) is { goodsTips.Length: > 0 } row ? Math.Min(row.goodsMaxNum, MaxResources) : 0;

    /// <summary>Adds a fortress. It can only be captured after its garrison is destroyed.</summary>
    public static DungeonMapElement AddFortress(
        MapState state, int elementId, int[] spawn, int[] garrison, int extraLevels = 0)
    {
        var element = new DungeonMapElement
        {
            entityId = ++state.LastId, defineId = elementId, type = (MapEntityType)MapTables.FindElement(elementId)!.elementType,
            pos = new DungeonPos { x = spawn[0], y = spawn[1] }, fortress = new PB.DungeonFortress(),
        };
        state.Map.elements.Add(element);
        CreateGarrison(state, element, garrison, extraLevels);
        return element;
    }

    /// <summary>Puts a new garrison into a fortress.</summary>
    /// <param name="extraLevels">Levels by which the guards exceed those in the table.</param>
    public static List<MapFleet> CreateGarrison(MapState state, DungeonMapElement element, int[] guards, int extraLevels = 0)
    {
        List<MapFleet> fleets =
        [
            .. guards.Select(guard => new MapFleet
            {
                Record = CreateGuard(state, MapTables.FindElement(guard)!, element.pos!, extraLevels), Post = element.pos,
                FortressId = element.entityId,
            }),
        ];
        fleets.ForEach(fleet => fleet.Record.anchorEleEntityId = element.entityId); // marks them as a garrison for clients
        state.Fleets.AddRange(fleets);
        element.fortress!.fleets = [.. fleets.Select(static fleet => fleet.Record)];
        element.fortress.durability = fleets.Sum(static fleet => fleet.Points);
        return fleets;
    }

    private static void AddElement(MapState state, int[] spawn)
    {
        if (MapTables.FindElement(spawn[0]) is not { } row)
        {
            return;
        }

        var element = new DungeonMapElement
        {
            entityId = ++state.LastId, defineId = row.elementId, type = (MapEntityType)row.elementType,
            pos = new DungeonPos { x = spawn[1], y = spawn[2] },
        };
        if (element.type == MapEntityType.BLACK_MARKET)
        {
            element.market = new DungeonBlackMarket
            {
                goods = [.. MapTables.MarketItems.Select(static item => new DungeonBlackMarketGoods { goodsId = item.goodsId })],
            };
        }
        else if (row.goodsTips is [var itemId, ..])
        {
            for (var i = 0; i < Math.Min(row.goodsMaxNum, MaxResources); i++)
            {
                element.resources.Add(new DungeonResource
                {
                    entityId = ++state.LastId, itemId = itemId, status = ResourceStatus.UN_UPLOAD,
                });
            }
        }

        state.Map.elements.Add(element);
    }

    private static void AddGuard(MapState state, int[] spawn, bool isCampaign)
    {
        if (MapTables.FindElement(spawn[0]) is not { } row)
        {
            return;
        }

        var guardPosition = new DungeonPos { x = spawn[1], y = spawn[2] };
        var fleet = CreateGuard(state, row, guardPosition);

        // Keybearers, who guard the way to the boss, are visible from the start.
        var isMapElement = isCampaign && row.tab == MapSimulation.Boss;
        state.Fleets.Add(new MapFleet
        {
            Record = fleet, Post = guardPosition, IsHidden = !isMapElement && row.tab != MapSimulation.Keybearer,
        });
        if (isMapElement)
        {
            state.Map.elements.Add(new DungeonMapElement
            {
                entityId = ++state.LastId, defineId = row.elementId, type = MapEntityType.REPRISAL_BOSS, pos = guardPosition,
                reprisalBoss = fleet,
            });
        }
    }

    /// <summary>Creates an NPC fleet with new entity ids. Clients look up its name in their own language.</summary>
    internal static DungeonFleet CreateGuard(
        MapState state, MapTables.ElementRow row, DungeonPos guardPosition, int extraLevels = 0)
    {
        var shipLevel = row.difficultyGroupId + extraLevels;
        var fleet = new DungeonFleet
        {
            entityId = ++state.LastId, fleetType = FleetType.NPC, npcDefineId = row.elementId,
            level = GetGuardLevel(row, shipLevel),
            status = FleetStatus.IDLE, pos = guardPosition, moveSpeed = MapRules.GuardSpeed,
        };
        foreach (var shipId in row.spaceships)
        {
            var ship = FleetShips.CreateMapShip(++state.LastId, shipId, shipLevel, fleet.ships.Count);
            ship.entityId = state.LastId;
            fleet.ships.Add(ship);
        }

        fleet.power = FleetPower.CalculateNpcFleet(row.spaceships, shipLevel);
        return fleet;
    }

    /// <summary>Returns the level that players see for a guard whose ships have this level.</summary>
    internal static int GetGuardLevel(MapTables.ElementRow row, int shipLevel) =>
        row.level * (ShipLevelsPerDoubling + shipLevel - row.difficultyGroupId) / ShipLevelsPerDoubling;
}
