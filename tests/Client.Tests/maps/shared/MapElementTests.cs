/*
 * Checks how server records become map entities whose models appear later, through a queue that is
 * advanced by hand. The constructor supplies templates and configuration, starts the resource
 * manager, the queue and the two entity managers, and then collects the ids from the added and
 * removing events. Tests add records, advance the queue and compare those ids or the visible
 * effects. Disposal takes the services down in reverse order of their start.
 */
using System.Numerics;
using Orv.Config;
using PB;
using LegionLogo = PB.LegionLogo;

namespace FleetClient.Tests.Maps;

/// <summary>Map elements placed by the server.</summary>
public sealed class MapElementTests : IDisposable
{
    /// <summary>
    /// Planet and Fortress have a configuration row below; UnknownElement has none, which makes
    /// AddDP return null.
    /// </summary>
    private const int Planet = 1, Fortress = 2, UnknownElement = 9;

    private readonly MapRig rig = new();
    private readonly List<int> addedElements = [];
    private readonly List<int> removedElements = [];

    public MapElementTests()
    {
        rig.AddTemplates(
            ("Assets/Res/Prefab/Map/Ball.prefab", """{ "children": [{ "name": "Glow" }] }"""),
            ("Assets/Res/Prefab/Battle/Buff/Captain_Skill_0101.prefab", "{}"),
            ("Assets/Res/Prefab/Battle/Buff/Captain_Skill_0102.prefab", "{}"));
        ClientServicesFixture.Load<DungeonElementCategory, DungeonElement>(
            new() { elementId = Planet, model = "Ball", anchorDistance = 500, innerDistance = 2000 },
            new() { elementId = Fortress, model = "Ball", anchorDistance = 400, innerDistance = 2500 });
        DungeonResManager.Instance.Init();
        UpdateTickQueueHandler.Init();
        DungeonPlanetManager.Instance.Init(rig.Root);
        DungeonFornessManager.Instance.Init(rig.Root);
        MapEvents.ElementAdded.Listen(addedElements.Add);
        MapEvents.ElementRemoving.Listen(removedElements.Add);
    }

    public void Dispose()
    {
        DungeonFornessManager.Instance.Destroy();
        DungeonPlanetManager.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        DungeonResManager.Instance.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void ElementModelsAreCreatedOnePerUpdate()
    {
        var planets = Enumerable.Range(1, 5)
            .Select(static id => DungeonPlanetManager.Instance.AddDP(Record(id, Planet))!)
            .ToList();
        Assert.Null(DungeonPlanetManager.Instance.AddDP(Record(6, UnknownElement)));
        // The entity is registered and placed as soon as it is added, before its model exists. The
        // record's y becomes the world's z, so id 5 stands at z = 5.
        Assert.Same(planets[4], DEntityManager.Instance.Get(5));
        Assert.Equal(new Vector3(50f, -140f, 5f), planets[4].Position);
        Assert.Equal(new Vector3(100f), planets[4].LocalScale);

        // Id 3 is destroyed while its model is still waiting. The removal is announced at once,
        // yet its turn in the queue is still used up: the counts after the five updates are 1, 2,
        // 2, 3 and 4.
        planets[2].Destroy();
        Assert.Equal([3], removedElements);
        for (var update = 1; update <= 5; update++)
        {
            RunTick();
            Assert.Equal(update > 2 ? update - 1 : update, addedElements.Count);
        }

        Assert.Equal([1, 2, 4, 5], addedElements);
        RunTick();
        Assert.Equal(4, addedElements.Count);

        // Destroying the manager announces the four remaining planets in the order they were
        // added, and does not repeat id 3.
        DungeonPlanetManager.Instance.Destroy();
        Assert.Equal([3, 1, 2, 4, 5], removedElements);
    }

    [Fact]
    public void FortressShowsItsLatestOwner()
    {
        var fortressData = Record(7, Fortress, MapEntityType.FORTRESS);
        fortressData.fortress = new PB.DungeonFortress();
        var fortress = DungeonFornessManager.Instance.AddDF(fortressData)!;
        RunTick();

        // The state changes while the effect of the previous state is still loading.
        SetOwner(new LegionLogo());
        SetOwner(null);
        // Effects load over several frames, so the test waits for the wanted one and then checks
        // that the other is hidden. A late result of the earlier request must not show up as well.
        rig.WaitUntil(() => GetVisibleEffects().Free);
        Assert.Equal((true, false), GetVisibleEffects());
        SetOwner(new LegionLogo());
        rig.WaitUntil(() => GetVisibleEffects().Taken);
        Assert.Equal((false, true), GetVisibleEffects());

        // Changes the record given to AddDF in place and raises an event that carries only the id,
        // so the new owner can be seen only in that same record.
        void SetOwner(LegionLogo? logo)
        {
            fortressData.fortress.occupyLegionLogo = logo;
            MapEvents.ElementUpdated.Raise(7);
        }

        (bool Free, bool Taken) GetVisibleEffects() => (IsShown(fortress, "0101"), IsShown(fortress, "0102"));
    }

    /// <summary>
    /// An effect that has not been loaded counts as hidden, just like an inactive one. The fortress
    /// needs its root by now, so RunTick has to come first.
    /// </summary>
    private static bool IsShown(DungeonFortress fortress, string effect)
    {
        var root = fortress.RootTran!;
        return Enumerable.Range(0, root.ChildCount).Select(root.GetChild)
            .Any(child => child.Owner.Active && child.Owner.Name.Contains(effect));
    }

    /// <summary>
    /// The id doubles as the y coordinate, which gives the entities distinct positions.
    /// </summary>
    private static DungeonMapElement Record(int id, int elementId, MapEntityType type = MapEntityType.RESOURCE) =>
        new() { entityId = id, defineId = elementId, type = type, pos = new DungeonPos { x = 50f, y = id } };

    /// <summary>
    /// One call handles one waiting entry of the queue, so the number of calls decides how many
    /// models exist.
    /// </summary>
    private static void RunTick()
    {
        UpdateTickQueueHandler.Update();
    }
}
