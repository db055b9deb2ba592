using PB;

namespace FleetClient.Tests.Maps;

/// <summary>Data of an inner map, as received from the server.</summary>
public sealed class MapDataTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<int> updated = [];
    private readonly DungeonRDataManager data = DungeonRDataManager.Instance;

    public MapDataTests()
    {
        EventManager.Instance.Init();
        MapEvents.ElementUpdated.Listen(updated.Add);
    }

    public void Dispose()
    {
        data.Destroy();
        EventManager.Instance.Destroy();
        host.Dispose();
    }

    [Fact]
    public void SecondMapMessageReplacesTheFirst()
    {
        data.SetS2CDungeonEnter(new S2CDungeonEnter
        {
            map = new DungeonMap { elements = { new() { entityId = 1 }, new() { entityId = 2 } } },
            fleetlist = { new() { entityId = 10 }, new() { entityId = 11, status = FleetStatus.DESTROY } },
        });
        Assert.True(data.IsInDungeon());
        Assert.Equal([10], data.m_dungeonFleets.Select(static fleet => fleet.entityId));
        Assert.Equal([10, 11], data.m_dungeonFleetDict.Keys);

        data.SetS2CDungeonEnter(new S2CDungeonEnter
        {
            map = new DungeonMap { elements = { new() { entityId = 2 } } }, fleetlist = { new() { entityId = 12 } },
        });
        Assert.Equal([12], data.m_dungeonFleets.Select(static fleet => fleet.entityId));
        Assert.Equal([2], data.m_mapElementDict.Keys);

        data.Destroy();
        Assert.False(data.IsInDungeon());
        Assert.Empty(data.m_dungeonFleets);
    }

    [Fact]
    public void BossFleetIsListedOnceWithItsElement()
    {
        var boss = new DungeonFleet { entityId = 7 };
        data.SetS2CDungeonEnter(new S2CDungeonEnter
        {
            map = new DungeonMap
            {
                elements = { new() { entityId = 1, type = MapEntityType.REPRISAL_BOSS, reprisalBoss = boss } },
            },
            fleetlist = { boss },
        });
        Assert.Same(boss, Assert.Single(data.m_dungeonFleets));
        Assert.Equal(1, data.GetReprisalBossFleetBornElement(7)?.entityId);
    }

    [Fact]
    public void InvalidMapEntitiesAreLoggedAndSkipped()
    {
        data.SetS2CDungeonEnter(new S2CDungeonEnter
        {
            map = new DungeonMap
            {
                elements =
                {
                    new() { entityId = 1, defineId = 5 }, new() { entityId = 1 }, new() { entityId = 2, pos = Nowhere },
                },
            },
            fleetlist = { new() { entityId = 3, pos = Nowhere }, new() { entityId = 4 } },
        });
        Assert.Equal(5, Assert.Single(data.GetDungeonMapElements()).defineId);
        Assert.Equal(4, Assert.Single(data.m_dungeonFleets).entityId);
        host.ExpectError("entityId(1)");
        host.ExpectError("entityId(2)");
        host.ExpectError("entityId(3)");
    }

    [Fact]
    public void MapResourcesAreAddedAndRemoved()
    {
        DungeonResource[] goods = [new() { entityId = 1 }, new() { entityId = 2 }, new() { entityId = 3 }];
        data.SetS2CDungeonEnter(new S2CDungeonEnter { map = new DungeonMap { elements = { new() { entityId = 8 } } } });
        data.DungeonUpdateMapElements(true, 8, [.. goods]);
        data.DungeonUpdateMapElements(false, 8, [new() { entityId = 1 }, new() { entityId = 3 }]);
        Assert.Same(goods[1], Assert.Single(data.GetDungeonMapElement(8)!.resources));
        Assert.Equal([8, 8], updated);

        data.DungeonUpdateMapElements(false, 8, []);
        data.DungeonUpdateMapElements(true, 9, [.. goods]);
        Assert.Equal([8, 8], updated);
    }

    private static DungeonPos Nowhere => new() { x = 1e38f };
}
