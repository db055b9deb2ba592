/*
 * Exercises how DungeonRDataManager turns a whole-map message into its element and fleet
 * collections, and how it applies later resource changes. The tests feed messages to the manager
 * and then read its collections directly. The manager and the event manager are singletons, so
 * what one test stores would reach the next one: xUnit builds a new instance per test, and the
 * constructor and Dispose frame it with set-up and tear-down. Ids of raised element updates
 * collect in a list.
 */
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>Data of an inner map, as received from the server.</summary>
public sealed class MapDataTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<int> updatedElements = [];
    private readonly DungeonRDataManager mapData = DungeonRDataManager.Instance;

    public MapDataTests()
    {
        EventManager.Instance.Init();
        MapEvents.ElementUpdated.Listen(updatedElements.Add);
    }

    public void Dispose()
    {
        mapData.Destroy();
        EventManager.Instance.Destroy();
        host.Dispose();
    }

    [Fact]
    public void SecondMapMessageReplacesTheFirst()
    {
        mapData.SetS2CDungeonEnter(new S2CDungeonEnter
        {
            map = new DungeonMap { elements = { new() { entityId = 1 }, new() { entityId = 2 } } },
            fleetlist = { new() { entityId = 10 }, new() { entityId = 11, status = FleetStatus.DESTROY } },
        });
        Assert.True(mapData.IsInDungeon());
        // Fleet 11 has status DESTROY: it is left out of the list but stays in the dictionary
        // under its id.
        Assert.Equal([10], mapData.m_dungeonFleets.Select(static fleet => fleet.entityId));
        Assert.Equal([10, 11], mapData.m_dungeonFleetDict.Keys);

        mapData.SetS2CDungeonEnter(new S2CDungeonEnter
        {
            map = new DungeonMap { elements = { new() { entityId = 2 } } }, fleetlist = { new() { entityId = 12 } },
        });
        Assert.Equal([12], mapData.m_dungeonFleets.Select(static fleet => fleet.entityId));
        // Element 2 is in both messages and element 1 only in the first, so merging the messages
        // would leave key 1 behind.
        Assert.Equal([2], mapData.m_mapElementDict.Keys);

        mapData.Destroy();
        Assert.False(mapData.IsInDungeon());
        Assert.Empty(mapData.m_dungeonFleets);
    }

    [Fact]
    public void BossFleetIsListedOnceWithItsElement()
    {
        var boss = new DungeonFleet { entityId = 7 };
        mapData.SetS2CDungeonEnter(new S2CDungeonEnter
        {
            map = new DungeonMap
            {
                elements = { new() { entityId = 1, type = MapEntityType.REPRISAL_BOSS, reprisalBoss = boss } },
            },
            fleetlist = { boss },
        });
        // The same boss object arrives twice, inside element 1 and in the fleet list, yet must be
        // stored once. Its fleet id 7 then leads back to element 1.
        Assert.Same(boss, Assert.Single(mapData.m_dungeonFleets));
        Assert.Equal(1, mapData.GetReprisalBossFleetBornElement(7)?.entityId);
    }

    [Fact]
    public void InvalidMapEntitiesAreLoggedAndSkipped()
    {
        mapData.SetS2CDungeonEnter(new S2CDungeonEnter
        {
            map = new DungeonMap
            {
                elements =
                {
                    new() { entityId = 1, defineId = 5 }, new() { entityId = 1 }, new() { entityId = 2, pos = InvalidPosition },
                },
            },
            fleetlist = { new() { entityId = 3, pos = InvalidPosition }, new() { entityId = 4 } },
        });
        // For a repeated id the first entry wins: defineId 5 belongs to the first element 1, while
        // the second has 0.
        Assert.Equal(5, Assert.Single(mapData.GetDungeonMapElements()).defineId);
        Assert.Equal(4, Assert.Single(mapData.m_dungeonFleets).entityId);
        host.ExpectError("entityId(1)");
        host.ExpectError("entityId(2)");
        host.ExpectError("entityId(3)");
    }

    [Fact]
    public void MapResourcesAreAddedAndRemoved()
    {
        DungeonResource[] resources = [new() { entityId = 1 }, new() { entityId = 2 }, new() { entityId = 3 }];
        mapData.SetS2CDungeonEnter(new S2CDungeonEnter { map = new DungeonMap { elements = { new() { entityId = 8 } } } });
        mapData.DungeonUpdateMapElements(true, 8, [.. resources]);
        mapData.DungeonUpdateMapElements(false, 8, [new() { entityId = 1 }, new() { entityId = 3 }]);
        // Removal goes by entityId, since the objects passed in are new ones. What is left is the
        // very instance that was added.
        Assert.Same(resources[1], Assert.Single(mapData.GetDungeonMapElement(8)!.resources));
        // One event is raised per call, not per resource: three added and two removed give just
        // two.
        Assert.Equal([8, 8], updatedElements);

        // Neither an empty list nor the unknown element 9 raises an event.
        mapData.DungeonUpdateMapElements(false, 8, []);
        mapData.DungeonUpdateMapElements(true, 9, [.. resources]);
        Assert.Equal([8, 8], updatedElements);
    }

    /// <summary>
    /// The value is finite, as a float reaches about 3.4e38, so a check for NaN or infinity alone
    /// would let it pass.
    /// </summary>
    private static DungeonPos InvalidPosition => new() { x = 1e38f };
}
