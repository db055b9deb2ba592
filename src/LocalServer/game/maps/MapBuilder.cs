using PB;

namespace FleetClient.LocalServer;

/// <summary>Makes maps out of their templates: gates, planets, markets and the guards that wait there.</summary>
public static class MapBuilder
{
    /// <summary>More don't fit under a planet's label.</summary>
    private const int MostPieces = 10;

    /// <param name="firstId">Maps that belong together share no number.</param>
    /// <param name="isCampaign">Bosses of a campaign are elements of the map, and there from the start.</param>
    public static MapState Build(int templateId, int firstId = 1, bool isCampaign = false)
    {
        var row = MapTables.Template(templateId) ?? throw new Refusal("没有这张星图。");
        var state = new MapState
        {
            Map = new DungeonMap { templateId = templateId, length = row.length, width = row.width },
            Radius = row.circleBorderLine / 2,
            LastId = firstId - 1,
        };
        foreach (var place in row.entranceList.Concat(row.resourcesList))
        {
            AddElement(state, place);
        }

        foreach (var place in row.enemyList)
        {
            AddGuard(state, place, isCampaign);
        }

        return state;
    }

    private static void AddElement(MapState state, int[] place)
    {
        if (MapTables.Element(place[0]) is not { } row)
        {
            return;
        }

        var element = new DungeonMapElement
        {
            entityId = ++state.LastId, defineId = row.elementId, type = (MapEntityType)row.elementType,
            pos = new DungeonPos { x = place[1], y = place[2] },
        };
        if (element.type == MapEntityType.BLACK_MARKET)
        {
            element.market = new DungeonBlackMarket
            {
                goods = [.. MapTables.Wares.Select(static ware => new DungeonBlackMarketGoods { goodsId = ware.goodsId })],
            };
        }
        else if (row.goodsTips is [var itemId, ..])
        {
            for (var i = 0; i < Math.Min(row.goodsMaxNum, MostPieces); i++)
            {
                element.resources.Add(new DungeonResource
                {
                    entityId = ++state.LastId, itemId = itemId, status = ResourceStatus.UN_UPLOAD,
                });
            }
        }

        state.Map.elements.Add(element);
    }

    private static void AddGuard(MapState state, int[] place, bool isCampaign)
    {
        if (MapTables.Element(place[0]) is not { } row)
        {
            return;
        }

        var post = new DungeonPos { x = place[1], y = place[2] };
        var fleet = new DungeonFleet
        {
            entityId = ++state.LastId, fleetType = FleetType.NPC, npcDefineId = row.elementId, level = row.level,
            fleetName = row.name.GetValueOrDefault("zh"), status = FleetStatus.IDLE, pos = post,
            moveSpeed = MapRules.GuardSpeed,
        };
        foreach (var shipId in row.spaceships)
        {
            var ship = MapShips.Describe(++state.LastId, shipId, row.level, fleet.ships.Count);
            ship.entityId = state.LastId;
            fleet.ships.Add(ship);
        }

        fleet.power = fleet.ships.Sum(static ship => ship.maxHp);

        // Whoever keeps the way to the boss is seen from the start.
        var isElement = isCampaign && row.tab == MapRun.Boss;
        state.Fleets.Add(new MapFleet
        {
            Record = fleet, Post = post, IsHidden = !isElement && row.tab != MapRun.Keybearer,
        });
        if (isElement)
        {
            state.Map.elements.Add(new DungeonMapElement
            {
                entityId = ++state.LastId, defineId = row.elementId, type = MapEntityType.REPRISAL_BOSS, pos = post,
                reprisalBoss = fleet,
            });
        }
    }
}
